/**
 * Carries requests and socket messages between React Native's classes and Node. A request runs in
 * `send` and comes back as events that bear its number. A socket is kept under the id that the app
 * gave it, so that later calls find it.
 */
const {readFileSync} = require('node:fs')

/**
 * The network below React Native's own XMLHttpRequest and WebSocket, as the methods of its native modules. Node does the
 * work, and `emit` tells the app.
 */
module.exports = function phoneWires({fetch, FormData, Blob, WebSocket}, os, emit) {
  function bodyOf({string, base64, formData}) {
    if (!formData) return base64 ? Buffer.from(base64, 'base64') : string
    const form = new FormData()
    for (const {fieldName, string, uri, name, type} of formData) {
      if (uri) form.append(fieldName, new Blob([readFileSync(uri.replace('file://', ''))], {type}), name)
      else form.append(fieldName, string)
    }
    return form
  }

  async function send(id, {method, url, headers, data, responseType}) {
    // A phone names the boundary of a form itself. Connections aren't reused: the next test has another service.
    const named = headers.filter(([name]) => !(data.formData && name.toLowerCase() === 'content-type'))
    try {
      const reply = await fetch(url, {method, headers: [...named, ['connection', 'close']], body: bodyOf(data)})
      const bytes = Buffer.from(await reply.arrayBuffer())
      emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url])
      // Base64 keeps the bytes of pictures and other binary replies intact, which text in UTF-8
      // wouldn't.
      emit('didReceiveNetworkData', [id, bytes.toString(responseType === 'base64' ? 'base64' : 'utf8')])
      emit('didCompleteNetworkResponse', [id, '', false])
    } catch (error) {
      // Only a request that breaks off ends here, with the error's text. A reply with status 404
      // takes the way above and completes with an empty one.
      emit('didCompleteNetworkResponse', [id, String(error), false])
    }
  }

  let requests = 0
  const sendRequest = {
    android: (method, url, id, headers, data, responseType) => send(id, {method, url, headers, data, responseType}),
    ios(request, tellId) {
      // On iOS the number is made here, and the app must know it before the first event arrives.
      // Android's call brings its own. The headers differ too: {Accept: 'a'} becomes [['Accept',
      // 'a']], the form that Android already sends.
      tellId(++requests)
      send(requests, {...request, headers: Object.entries(request.headers)})
    },
  }[os]

  const sockets = new Map()
  return {
    Networking: {sendRequest},
    WebSocketModule: {
      connect(url, protocols, _options, id) {
        const socket = new WebSocket(url, protocols ?? [])
        sockets.set(id, socket)
        socket.on('open', () => emit('websocketOpen', {id, protocol: socket.protocol}))
        socket.on('message', data => emit('websocketMessage', {id, type: 'text', data: data.toString()}))
        socket.on('close', (code, reason) => emit('websocketClosed', {id, code, reason: reason.toString()}))
        socket.on('error', ({message}) => emit('websocketFailed', {id, message}))
      },
      send: (text, id) => sockets.get(id).send(text),
      close: (code, reason, id) => sockets.get(id).close(code, reason),
    },
  }
}
