/*
 * Sends a real file from the repository through the upload action and checks the result on both
 * sides, in the app's store and in the service's member.
 */
import path from 'node:path'
import {phone, signIn, until} from '../phone'

test('a photo goes from its file to the service', async () => {
  const {uploadPictures} = await import('#/core/store/actions')
  const file = path.join(__dirname, '../../../assets/images/velunora/icon.png')
  await signIn('youssef')
  const {photos} = phone.service.member('youssef')
  // The number is noted before the upload, because the service's list may grow in place.
  const before = photos.length

  // The key is the place of the new photo. With two photos there already it is 2, the first free
  // index.
  phone.store.dispatch(uploadPictures({[before]: {uri: `file://${file}`, name: 'icon.png', type: 'image/png'}}, '0'))
  await until(() => phone.store.getState().monprofil.photos.length > before)
  expect(phone.service.member('youssef').photos).toHaveLength(before + 1)
})
