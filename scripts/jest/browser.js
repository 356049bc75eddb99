const {TextDecoder, TextEncoder} = require('node:util')
const {deserialize, serialize} = require('node:v8')

// What a browser has and jsdom lacks.
Object.assign(globalThis, {TextDecoder, TextEncoder})
globalThis.structuredClone ??= value => deserialize(serialize(value))
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
Element.prototype.animate ??= () => {}
globalThis.matchMedia ??= query => ({
  matches: false,
  media: query,
  addListener() {},
  removeListener() {},
  addEventListener() {},
  removeEventListener() {},
})

// The GIF search doesn't answer without a key.
process.env.EXPO_PUBLIC_GIF_KEY ||= 'k'.repeat(32)
