// Node 20 has no WebSocket of its own.
globalThis.WebSocket ??= require('ws')
globalThis.__DEV__ = true
// The GIF search doesn't answer without a key.
process.env.EXPO_PUBLIC_GIF_KEY ||= 'k'.repeat(32)
