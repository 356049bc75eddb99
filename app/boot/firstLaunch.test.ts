/**
 * Checks which referral is stored and which events are counted when two links arrive during one
 * start. Each case loads the modules afresh, because the answer to whether this is the first
 * launch is kept for the life of the module.
 */
const LINK = {url: 'https://quorisant.example/join?id_user=42'}

/** Starts the app by one link while another arrives. */
async function start(brand: 'velunora' | 'quorisant', stored: Record<string, string> = {}) {
  // The imports must follow this line, so that the controls and the tested code share the same new
  // modules.
  jest.resetModules()
  const {poseAs} = await import('#/platform/device')
  const {keyValueStore} = await import('#/platform/storage/keyValueStore')
  const {controls: analytics} = await import('#/platform/vendors/analytics')
  const {handleDynamicLink, handleDynamicLinkInit} = await import('./firstLaunch')
  poseAs({brand})
  await Promise.all(Object.entries(stored).map(([key, text]) => keyValueStore.setItem(key, text)))
  await Promise.all([handleDynamicLinkInit(LINK), handleDynamicLink(LINK)])
  await new Promise(resolve => setTimeout(resolve))
  // Sorting makes the order of sending irrelevant; capitals come first, hence FirstLaunch before
  // dynamic_link_handle.
  return {referral: await keyValueStore.getItem('referralId'), events: analytics.events.map(({name}) => name).sort()}
}

test.each([
  ['the first start of the sibling brand', 'quorisant', {}, '42', ['FirstLaunch', 'dynamic_link_handle']],
  ['a later start', 'quorisant', {firstLaunched: '1'}, null, []],
  ['the main brand', 'velunora', {}, null, ['FirstLaunch']],
] as const)('%s: who recommended the app, and what is counted', async (_, brand, stored, referral, events) => {
  expect(await start(brand, stored)).toEqual({referral, events})
})
