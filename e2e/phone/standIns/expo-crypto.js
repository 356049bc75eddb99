/*
 * Runs AES-256-GCM on Node's crypto behind promise-returning functions. Sealing yields one run of
 * bytes, a 12-byte IV, the ciphertext and a 16-byte tag, and opening slices that same layout
 * apart. Both sides need the same key and additional data, or final() throws.
 */
import {createCipheriv, createDecipheriv, randomBytes} from 'node:crypto'

export {randomUUID} from 'node:crypto'

const IV = 12
const TAG = 16

const keyOf = bytes => ({bytes, encoded: async encoding => bytes.toString(encoding)})

export const AESEncryptionKey = {
  generate: async () => keyOf(randomBytes(32)),
  import: async (text, encoding) => keyOf(Buffer.from(text, encoding)),
}

export const AESSealedData = {fromCombined: bytes => Buffer.from(bytes)}

export async function aesEncryptAsync(plain, key, {additionalData}) {
  const iv = randomBytes(IV)
  const cipher = createCipheriv('aes-256-gcm', key.bytes, iv).setAAD(additionalData)
  const sealed = Buffer.concat([iv, cipher.update(plain), cipher.final(), cipher.getAuthTag()])
  return {combined: async () => Uint8Array.from(sealed)}
}

export async function aesDecryptAsync(sealed, key, {additionalData}) {
  const cipher = createDecipheriv('aes-256-gcm', key.bytes, sealed.subarray(0, IV))
  // The tag must be set before final() checks it. For example, 5 plain bytes are sealed as 12 + 5
  // + 16 = 33 bytes.
  cipher.setAAD(additionalData).setAuthTag(sealed.subarray(-TAG))
  return Uint8Array.from(Buffer.concat([cipher.update(sealed.subarray(IV, -TAG)), cipher.final()]))
}
