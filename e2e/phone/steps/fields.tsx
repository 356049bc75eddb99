/*
 * Fills in the form fields of the kit's demo screens, and reads each answer back from a line such
 * as "sport = 2" that shows the stored value. Pickers are saved with a button, the select takes
 * its value from the system's list, and the slider gets simulated touches.
 */
import {Platform} from 'react-native'
import {draw, fireEvent, press, screen, see, type, until} from '../phone'

/**
 * Saves the answer, then waits until the button has gone, so that the next picker isn't pressed
 * while this one is still closing.
 */
async function store(line: string) {
  await press('Enregistrer')
  await see(line)
  await until(() => !screen.queryByText('Enregistrer'))
}

/**
 * Raises a slider by one step through its accessibility action, so no touch positions are needed.
 */
const swipeUp = async (label: string) =>
  fireEvent(await see(label), 'accessibilityAction', {nativeEvent: {actionName: 'increment'}})

test('every picker opens and stores its answer', async () => {
  const {Pickers} = await import('#/app/shell/dev/KitFields')
  await draw(<Pickers />)
  await press('Sport')
  await press('Très rarement')
  await store('sport = 2')

  // The row names its countries once the service has sent them.
  await see('Maroc')
  await press('Pays')
  await press('Tunisie')
  // Only Tunisie was pressed, so the new choice must be added to the countries that the field
  // already held.
  await store('countries = ["DZ","MA","TN"]')

  await press('Loisirs')
  await press('Jardinage')
  await store('interests = [1,3,6]')

  await press('Religion')
  await press('De naissance')
  await store('converted = 0')

  await press('Âge')
  await swipeUp('Âge')
  await store('ages = [25,41]')

  await press('Taille')
  await swipeUp('Taille')
  await store('tall = 169')

  await press('À propos')
  await type('À propos', 'Salam alaykoum')
  await store('about = "Salam alaykoum"')
})

test("a select takes its answer from the system's list", async () => {
  const {Picker} = await import('@react-native-picker/picker')
  const {Toggles} = await import('#/app/shell/dev/KitFields')
  await draw(<Toggles />)
  // On iOS the list is mounted only after a press; elsewhere it is there from the start.
  if (Platform.OS === 'ios') await press('select')
  const [list] = await until(() => screen.UNSAFE_getAllByType(Picker))
  fireEvent(list!, 'valueChange', 2)
  await see('select = 2')
})

/** The touch that a phone reports for one finger that has moved upwards by `up`. */
function fingerAt(up: number) {
  // Page positions grow downwards, so 50 upwards becomes a currentPageY of -50. The time grows
  // along with it, here to 51, so that a move counts as newer than the touch at 0, whose time is
  // 1.
  const time = 1 + up
  const touch = {touchActive: true, currentTimeStamp: time, previousPageX: 0, currentPageX: 0, previousPageY: 0}
  const touchBank = [{...touch, currentPageY: -up}]
  return {touchHistory: {touchBank, numberActiveTouches: 1, indexOfSingleActiveTouch: 0, mostRecentTimeStamp: time}}
}

test('a dragged slider follows the finger, and updates its form when it is released', async () => {
  const {Sliders} = await import('#/app/shell/dev/KitFields')
  await draw(<Sliders />)
  await see('height = [160]')
  const {props} = await see('height')
  props.onResponderGrant(fingerAt(0))
  props.onResponderMove(fingerAt(50))
  const reached = await until(async () => {
    const value = (await see('height')).props['aria-valuenow']
    // Gives false until the value has passed 160, and then the value itself, which until hands
    // back.
    return value > 160 && value
  })
  // While the finger is down the form must still hold the old value, although the slider already
  // shows the new one.
  await see('height = [160]')
  props.onResponderRelease(fingerAt(50))
  await see(`height = [${reached}]`)
})
