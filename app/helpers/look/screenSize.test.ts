/*
 * Checks sizes and bar spacing for several windows and systems. The device module is imported here
 * for its types alone, so it first loads inside sizesOn.
 */
import type {Pose, poseAs} from '#/platform/device'

/** The sizes on a phone that already has this window when they are first read. */
async function sizesOn(os: Pose['os'], width: number, height: number) {
  // The order matters: the module cache is emptied, the window is set, the system is posed, and
  // only then are the size modules imported, so they start from these values.
  jest.resetModules()
  Object.assign(globalThis, {visualViewport: {width, height}, devicePixelRatio: 2})
  const device = (await import('#/platform/device')) as {poseAs: typeof poseAs}
  device.poseAs({os})
  return {...(await import('./screenSize')), ...(await import('#/app/config/theme'))}
}

test.each([
  ['upright', 375, 750],
  ['on its side', 750, 375],
])(
  'sizes are shares of the upright window, on whole device pixels, also if the phone was %s at first',
  async (_, width, height) => {
    const {widthPercentageToDP, heightPercentageToDP, screenRatio} = await sizesOn('android', width, height)
    // 33.3% of 375 is 124.875, which becomes 125 because two device pixels per unit allow steps of
    // 0.5.
    expect([50, '50%', 33.3].map(widthPercentageToDP)).toEqual([187.5, 187.5, 125])
    expect([heightPercentageToDP(10), screenRatio()]).toEqual([75, 2])
  },
)

test.each([
  ['android', 375, 812, {bottom: 66, top: 10}],
  ['ios', 375, 812, {bottom: 84, top: 44}],
  ['ios', 375, 667, {bottom: 66, top: 25}],
] as const)('%s with %d x %d leaves room for its bars: %j', async (os, width, height, room) => {
  // The same 375 x 812 window expects different room on each system, so height alone does not
  // decide it.
  const {bottomBarSpace, getTopSpacing} = await sizesOn(os, width, height)
  expect({bottom: bottomBarSpace(), top: getTopSpacing(10)}).toEqual(room)
})
