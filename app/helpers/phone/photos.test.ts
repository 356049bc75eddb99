/*
 * Runs picked photos through dataPhoto and records which callback it calls and with what.
 */
import {poseAs} from '#/platform/device'
import {dataPhoto} from './photos'

/**
 * The empty file name makes the upload take its name from the address, after the last slash:
 * a1.jpg.
 */
const photo = {uri: 'file:///cache/a1.jpg', fileName: '', fileSize: 7, type: 'image/jpeg'}

test('a picked photo becomes a file to upload, with the address that the system needs', () => {
  const files: unknown[] = []
  // The system is read at each call, not on import, so one loop can cover both.
  for (const os of ['android', 'ios'] as const) {
    poseAs({os})
    dataPhoto(photo, undefined, file => files.push(file))
  }
  poseAs({})
  const file = {name: 'a1.jpg', uri: 'file:///cache/a1.jpg', size: 7, type: 'image/jpeg'}
  expect(files).toEqual([file, {...file, uri: '/cache/a1.jpg'}])
})

// Types are compared exactly, so even image/JPEG in capitals is refused.
test.each(['image/heic', 'image/gif', 'image/JPEG', ''])('a file of the type "%s" is refused', type => {
  const said: string[] = []
  dataPhoto(
    {...photo, type},
    key => said.push(key),
    () => said.push('accepted'),
  )
  expect(said).toEqual(['invalid_file_type'])
})
