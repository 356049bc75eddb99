const {TextDecoder, TextEncoder} = require('node:util')

// What a browser has and jsdom lacks.
Object.assign(globalThis, {TextDecoder, TextEncoder})
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
globalThis.matchMedia ??= query => ({
  matches: false,
  media: query,
  addListener() {},
  removeListener() {},
  addEventListener() {},
  removeEventListener() {},
})
