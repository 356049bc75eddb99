/*
 * Serves binary media over GET routes, without a look at who asks. The photo, flag and GIF
 * handlers turn the path into a lookup or a rendering and, like the voice route, hand the bytes to
 * `send`, which sets type and caching or answers 404. Links into the app get a small HTML page
 * instead.
 */
import {type Context, Hono} from 'hono'
import {flagPng} from '../world/flags'
import {gifBytes} from '../world/gifs'
import {photoJpeg} from '../world/pictures'
import type {Env} from './app'

/** Pictures and sounds: plain files at plain addresses, for anyone who knows them. */
export const files = new Hono<Env>()

const missing = () => new Response('Not found', {status: 404})

async function send(type: string, bytes: Promise<Buffer | undefined> | Buffer | undefined) {
  const found = await bytes
  if (!found) return missing()
  return new Response(new Uint8Array(found), {headers: {'Content-Type': type, 'Cache-Control': 'max-age=3600'}})
}

/** An uploaded photo, in the size and sharpness that is asked for. */
async function resized(bytes: Buffer, width: number | undefined, blurred: boolean) {
  const {default: sharp} = await import('sharp')
  // Without arguments, `rotate` applies the camera's orientation tag, so that the width counts for
  // the upright picture.
  const picture = sharp(bytes).rotate()
  if (blurred)
    return picture
      .resize(24)
      .resize(width ?? 600)
      .blur(12)
      .jpeg()
      .toBuffer()
  // A photo 300 pixels wide stays so when 720 are asked for.
  return (width ? picture.resize({width, withoutEnlargement: true}) : picture).jpeg({quality: 88}).toBuffer()
}

const photo = (blurred: boolean) => async (c: Context<Env>) => {
  const file = c.req.param('file') ?? ''
  // 5000 becomes 2048; a missing, negative or non-numeric width becomes 0 and then undefined,
  // which means no width was asked for.
  const width = Math.min(Math.max(Number(c.req.query('width')) || 0, 0), 2048) || undefined
  const uploaded = c.env.service.world.members
    .flatMap(({photos}) => photos)
    .find(({id, bytes}) => bytes && file === `${id}.jpg`)
  if (uploaded?.bytes) return send('image/jpeg', resized(uploaded.bytes, width, blurred))
  // A photo without uploaded bytes comes from `photoJpeg`, whose failure ends as a 404.
  return send(
    'image/jpeg',
    photoJpeg(file, {...(width && {width}), blurred}).catch(() => undefined),
  )
}

files.get('/photos/:file', photo(false))
files.get('/photos/blurred/:file', photo(true))

const flag = (form: 'flat' | 'large' | 'circle') => (c: Context<Env>) =>
  send('image/png', flagPng((c.req.param('file') ?? '').replace(/\.png$/, ''), form))

files.get('/flags/:file', flag('flat'))
files.get('/flags/large/:file', flag('large'))
files.get('/flags/circle/:file', flag('circle'))

files.get('/gifs/:width{100|200|720}/:file', c => {
  // The extension must go first, since `_s` is looked for at the end: `abc_s.gif` asks for `abc`
  // as a still.
  const name = c.req.param('file').replace(/\.gif$/, '')
  return send(
    'image/gif',
    gifBytes(name.replace(/_s$/, ''), {width: Number(c.req.param('width')), still: name.endsWith('_s')}),
  )
})

files.get('/voices/:id', c => {
  const voice = c.env.service.world.conversations.voices.get(c.req.param('id'))
  return voice ? send(voice.type, voice.bytes) : missing()
})

/** Links into the app, from e-mails and the team's messages: a phone opens the app, a browser comes here. */
for (const link of ['/deeplink/*', '/main/my-account', '/subscription']) {
  files.get(link, c => c.html('<!doctype html><title>Velunora</title><p>On a phone, this opens in the app.</p>'))
}
