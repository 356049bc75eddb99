import {allowTrouble, FAKE_MEDIA, type Phone, setUpJourney} from './journey'
import {Finger} from './restless/Finger'

const journey = setUpJourney({chromiumArgs: FAKE_MEDIA})

// `npm run bench` asks for a long run from a new seed.
const seed = process.env.SEED ?? 'a slow afternoon'
const steps = Number(process.env.STEPS ?? 60)
/** In milliseconds, on a very busy machine. */
const LONGEST_STEP = 10_000

test.each<Phone>([
  {as: 'amina', os: 'ios', brand: 'velunora'},
  {as: 'sarah', os: 'android', brand: 'quorisant', lang: 'en'},
  {as: 'karim', os: 'android', brand: 'velunora'},
  {as: 'youssef', os: 'ios', brand: 'quorisant', size: {width: 360, height: 640}},
  {os: 'android', brand: 'velunora'},
])(
  `%j can press anything, ${steps} times (SEED='${seed}')`,
  async phone => {
    // After a lost answer the app asks for what the service has done already, or no longer has.
    allowTrouble(/Failed to load resource/, /^service: 40[0349] /)
    // The browser opens the mail app once for two quick presses.
    allowTrouble(/Not allowed to launch/)
    const page = await journey.open({...phone, hasPrompts: true, permissions: ['microphone', 'camera']})
    const finger = new Finger({
      page,
      service: journey.service,
      handle: phone.as,
      seed: `${seed} ${phone.as}`,
      signIn: handle => journey.restartAs(page, handle),
    })
    await finger.wander(steps)
    process.stdout.write(`${phone.as ?? 'A visitor'} has been to ${[...finger.routes].sort().join(' ')}\n`)
    expect([...finger.faults].map(([fault, trail]) => `${fault}, after\n${trail}`).join('\n\n')).toBe('')
  },
  steps * LONGEST_STEP,
)
