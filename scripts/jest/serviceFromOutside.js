// Hands tests inside the simulation the service that runs outside it.
module.exports = globalThis.outside.service()
