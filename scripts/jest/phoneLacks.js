/** Takes from a set of globals what Node's engine has and that of React Native 0.86 lacks, as read off the latter. */
module.exports = function removeWhatPhonesLack(globals) {
  delete globals.Array.prototype.toSorted
  for (const name of ['crypto', 'Atomics', 'FinalizationRegistry', 'SharedArrayBuffer', 'WebAssembly']) {
    delete globals[name]
  }
  for (const name of Object.getOwnPropertyNames(globals.Intl)) {
    if (!['Collator', 'DateTimeFormat', 'NumberFormat'].includes(name)) delete globals.Intl[name]
  }
  // "2024/03/05" is a date to Node alone.
  const known = text => (typeof text === 'string' && /^\d+\/\d+/.test(text) ? Number.NaN : text)
  globals.Date = new Proxy(globals.Date, {
    construct: (Real, [first, ...more], made) =>
      Reflect.construct(Real, first === undefined ? [] : [known(first), ...more], made),
  })
}
