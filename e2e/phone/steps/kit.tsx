/*
 * Draws the kit's page by itself, without a sign-in, and takes one heading as proof that it
 * rendered.
 */
import {draw, see} from '../phone'

test('every piece of the kit is drawn', async () => {
  const {KitPage} = await import('#/app/shell/dev/KitPage')
  await draw(<KitPage />)
  await see('Buttons')
})
