import {screen} from '@testing-library/react'
import type {Action} from 'redux'
import {BlurPhoto} from '#/app/features/my-profile/photos/BlurPhoto'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {NavigationService} from '#/app/navigation/NavigationService'
import {registerRoutes} from '#/app/navigation/routeTypes'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {
  clearUploadPictures,
  getMyPictures,
  getMyProfile,
  resetMyProfile,
  updateFirstname,
  updateMyProfil,
  uploadPictures,
} from '#/core/store/actions/myProfile'
import {appScreens} from '../navigation/allRoutes'
import {usePhotoRequirement} from './usePhotoRequirement'

registerRoutes(appScreens)

const AMINA = 2001
const COLD_START = [resetMyProfile(), getMyProfile(AMINA), getMyPictures(AMINA)]
const SLOW = ['getMyProfile', 'getProfilMedias', 'uploadPictures', 'updateMyProfil'] as const

const editorScreen = {route: {key: 'editor'}, navigation: {setOptions() {}}} as unknown as ScreenProps<'BlurPhoto'>

/**
 * The parts of the app that can remove the blur without a press: the shell, and the editor, which is mounted anew for
 * each `visit`.
 */
function Phone({visit}: {visit?: number}) {
  usePhotoRequirement()
  return visit ? <BlurPhoto key={visit} {...editorScreen} /> : null
}

async function aPhone() {
  const app = await renderInApp(<Phone />, {as: 'amina'})
  NavigationService.setCurrentScreen('BlurPhoto')
  const member = app.service.member(AMINA)
  const {photos} = member
  const replies: {name: string; isReady: boolean; deliver: () => void}[] = []
  let visit = 0

  /** Resolves when the app makes no further request until it receives a reply. */
  async function isWaiting() {
    let seen = -1
    await until(async () => {
      await new Promise(resolve => setTimeout(resolve))
      const before = seen
      seen = app.actions.length
      return before === seen && replies.every(({isReady}) => isReady)
    })
  }

  /** The service handles each request at once, but its reply waits in `replies` until it is delivered. */
  function slowDown() {
    for (const name of SLOW) {
      const ask = app.client[name].bind(app.client) as (...args: unknown[]) => Promise<unknown>
      const late = (...args: unknown[]) =>
        new Promise(resolve => {
          const reply = ask(...args)
          const waiting = {name, isReady: false, deliver: () => resolve(reply)}
          replies.push(waiting)
          reply.then(() => Object.assign(waiting, {isReady: true}))
        })
      jest.spyOn(app.client, name).mockImplementation(late as never)
    }
  }

  return {
    app,
    member,
    replies,
    isWaiting,
    openEditor: () => app.rerender(<Phone visit={++visit} />),
    /** Simulates a first upload with the blur switched on, on the service's side. */
    storeBlurredPhotos: () => Object.assign(member, {photos, photosPrivate: true}),
    async ask(...requests: Action[]) {
      const before = replies.length
      for (const request of requests) app.dispatch(request)
      await until(() => replies.length > before)
      await isWaiting()
    },
    /** Starts again with a member without photos, and with an app that knows this. */
    async startOver() {
      app.rerender(<Phone />)
      Object.assign(member, {photos: [], photosPrivate: false, canRename: true})
      for (const action of [clearUploadPictures(), ...COLD_START]) app.dispatch(action)
      await app.atRest()
      slowDown()
    },
  }
}

type Story = (phone: Awaited<ReturnType<typeof aPhone>>) => Promise<unknown>

const blursFirstPhotos =
  (earlier?: Action): Story =>
  async ({ask, openEditor, storeBlurredPhotos, replies, isWaiting}) => {
    openEditor()
    await until(() => replies[0]?.isReady)
    replies.pop()!.deliver()
    await isWaiting()
    if (earlier) await ask(earlier)
    storeBlurredPhotos()
    await ask(uploadPictures({}, '1'))
  }

const learnsOfThem =
  (...requests: Action[]): Story =>
  async ({ask, openEditor, storeBlurredPhotos}) => {
    storeBlurredPhotos()
    await ask(...requests)
    openEditor()
  }

afterEach(() => jest.restoreAllMocks())

test.each<[string, Story]>([
  ['the editor opens at a cold start', learnsOfThem(...COLD_START)],
  ['the first photos were blurred on another phone', learnsOfThem(getMyProfile(AMINA))],
  ['the editor opens while the first photos are on their way', learnsOfThem(uploadPictures({}, '1'))],
  ['the first photos are blurred while the list loads', blursFirstPhotos(getMyPictures(AMINA))],
  ['the first photos are blurred while the profile loads', blursFirstPhotos(getMyProfile(AMINA))],
  ['the first photos are blurred while an answer is saved', blursFirstPhotos(updateMyProfil(AMINA, {me: {smoke: 0}}))],
  ['the first photos are blurred after a new first name', blursFirstPhotos(updateFirstname('Lina'))],
])('a private profile stays private in every order of the replies: %s', async (_, story) => {
  const phone = await aPhone()
  const {app, member, replies} = phone
  // An order lists the index of the reply to deliver at each turn. Past its end the oldest reply is delivered, and the
  // alternatives are added as new orders.
  const orders: number[][] = [[]]
  for (const order of orders) {
    await phone.startOver()
    await story(phone)
    await phone.isWaiting()
    const delivered: string[] = []
    let wasPrivate = false
    while (replies.length) {
      if (delivered.length === order.length) {
        for (let other = 1; other < replies.length; other++) orders.push([...order, other])
        order.push(0)
      }
      const {name, deliver} = replies.splice(order[delivered.length]! % replies.length, 1)[0]!
      delivered.push(name)
      deliver()
      await phone.isWaiting()

      // The next photo is uploaded with the blur setting that the app holds, so that must not change back either.
      const isPrivate = Boolean(app.state.monprofil.monprofil.photoPrivate)
      const now = {delivered, service: member.photosPrivate, hasFallenBack: wasPrivate && !isPrivate}
      expect(now).toEqual({delivered, service: true, hasFallenBack: false})
      wasPrivate = isPrivate
    }
    jest.restoreAllMocks()
    await app.atRest()
    expect((await screen.findByLabelText('Flouter mes photos')).getAttribute('aria-checked')).toBe('true')
  }
  expect(orders.length).toBeGreaterThan(1)
  expect(app.actions).not.toContainEqual(uploadPictures({}, '0'))
})
