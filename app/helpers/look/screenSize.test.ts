import type {Pose, poseAs} from '#/platform/device'

/** The sizes on a phone that already has this window when they are first read. */
async function sizesOn(os: Pose['os'], width: number, height: number) {
  jest.resetModules()
  Object.assign(globalThis, {visualViewport: {width, height}, devicePixelRatio: 2})
  const device = (await import('#/platform/device')) as {poseAs: typeof poseAs}
  device.poseAs({os})
  return {...(await import('./screenSize')), ...(await import('#/app/config/theme'))}
}

test('sizes are shares of the window, on whole device pixels', async () => {
  const {widthPercentageToDP, heightPercentageToDP, screenRatio} = await sizesOn('android', 375, 750)
  expect([50, '50%', 33.3].map(widthPercentageToDP)).toEqual([187.5, 187.5, 125])
  expect([heightPercentageToDP(10), screenRatio()]).toEqual([75, 2])
})

test.each([
  ['android', 375, 812, {bottom: 66, top: 10}],
  ['ios', 375, 812, {bottom: 84, top: 44}],
  ['ios', 375, 667, {bottom: 66, top: 25}],
] as const)('%s with %d x %d leaves room for its bars: %j', async (os, width, height, room) => {
  const {bottomBarSpace, getTopSpacing} = await sizesOn(os, width, height)
  expect({bottom: bottomBarSpace(), top: getTopSpacing(10)}).toEqual(room)
})
