/** Removes the globals that Node's engine has and the engine of React Native 0.86 lacks. */
module.exports = function removeWhatPhonesLack(globals) {
  delete globals.Array.prototype.toSorted
  for (const name of ['crypto', 'Atomics', 'FinalizationRegistry', 'SharedArrayBuffer', 'WebAssembly']) {
    delete globals[name]
  }
  for (const name of Object.getOwnPropertyNames(globals.Intl)) {
    if (!['Collator', 'DateTimeFormat', 'NumberFormat'].includes(name)) delete globals.Intl[name]
  }
  // Only Node accepts "2024/03/05" as a date.
  const known = text => (typeof text === 'string' && /^\d+\/\d+/.test(text) ? Number.NaN : text)
  globals.Date = new Proxy(globals.Date, {
    construct: (Real, [first, ...more], made) =>
      Reflect.construct(Real, first === undefined ? [] : [known(first), ...more], made),
  })
}
