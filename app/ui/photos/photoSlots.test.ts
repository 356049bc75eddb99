/*
 * Checks how stored photos and new picks combine into slots, under which keys the picks are
 * uploaded, and when a photo may be deleted. The first table plays short scripts of presses
 * through `edit`, which compares what the grid shows with what would be sent.
 */
import type {Picture} from '#/core/model/member'
import {mayDelete, type PickedFile, place, slotsOf, uploadMapOf, withMain} from './photoSlots'

/**
 * Approved unless a test says otherwise.
 */
const photo = (id: number, state: Picture['state'] = 'APPROVED'): Picture => ({id, state, url: `${id}.jpg`})

/** "a3" picks the file a for slot 3, "main 2" and "drop 2" act on the pick in slot 2. */
function edit(ids: number[], steps: string[]) {
  const photos = ids.map(id => photo(id))
  let picks: PickedFile[] = []
  for (const step of steps) {
    // Only the last character is read, so a step can name slots 0 to 9.
    const index = Number(step.at(-1))
    // Worked out anew for each step, because a pick or a drop may have moved the others. A step on
    // a slot without a pick passes undefined.
    const slot = slotsOf(photos, picks)[index]
    if (step.startsWith('main')) picks = withMain(picks, slot?.pick)
    else if (step.startsWith('drop')) picks = picks.filter(pick => pick !== slot?.pick)
    else picks = place(picks, {name: step[0]!, uri: step}, index, slot)
  }
  // A pick's name hides the id of the photo that it replaces. In `sent`, `Object.entries` lists
  // whole-number keys in ascending order before others such as "-1", which is why a new main photo
  // comes last.
  const slots = slotsOf(photos, picks)
  return {
    shown: slots.map(({stored, pick}) => pick?.name ?? stored?.id).join(' '),
    sent: Object.entries(uploadMapOf(slots))
      .map(([key, file]) => `${key}:${file?.name}`)
      .join(' '),
  }
}

// Each row has a title, the stored ids, the steps, and the expected `shown` and `sent`. An added
// pick is sent under a slot number: a3 then b1 gives 1:a 3:b, so the numbers are shared out again
// to keep the order of picking. A pick that replaces photo 42 goes under 47, or under -42 once it
// is the main photo, while an added main photo goes under -1.
test.each<[string, number[], string[], string, string]>([
  ['a first photo is sent for the slot that was pressed', [], ['a3'], 'a', '3:a'],
  ['picks keep their order, whichever slots were pressed', [], ['a3', 'b1'], 'a b', '1:a 3:b'],
  ['a slot that is pressed twice loses no photo', [], ['a0', 'b1', 'c2', 'drop 1', 'd2'], 'a c d', '0:a 1:c 2:d'],
  ['a slot that is pressed twice replaces no stored photo', [41, 42], ['a3', 'b3'], '41 42 a b', '2:a 3:b'],
  ['a replacement stays in its slot, the main one too', [42, 43], ['a0'], 'a 43', '47:a'],
  ['a replaced replacement still replaces the stored photo', [41, 42], ['a1', 'b1'], '41 b', '47:b'],
  ['a replacement that is dropped leaves the stored photo', [41, 42], ['a1', 'drop 1'], '41 42', ''],
  ['a new main photo is sent last', [41], ['a1', 'b2', 'main 2'], 'b 41 a', '1:a -1:b'],
  ['a replacement becomes the main photo', [41, 42], ['a1', 'main 1'], 'a 41', '-42:a'],
  ['only one pick is the main photo', [41, 42], ['a1', 'b2', 'main 1', 'main 2'], 'b 41 a', '47:a -1:b'],
  ['a pick in the first slot is replaced by a main photo', [], ['a0', 'b0'], 'b', '-1:b'],
])('%s', (_, ids, steps, shown, sent) => expect(edit(ids, steps)).toEqual({shown, sent}))

// An approved first photo needs another stored photo that isn't refused, and one awaiting
// moderation is enough. A refused first photo may go even if it is the only one.
test.each<[Picture['state'][], boolean]>([
  [['APPROVED'], false],
  [['APPROVED', 'DELETED'], false],
  [['APPROVED', 'DEFAULT'], true],
  [['DELETED'], true],
  [['DELETED', 'APPROVED'], true],
])('with the photos %j the first may be deleted: %s', (states, may) => {
  // Every row also has a pick that isn't uploaded. As a lone approved photo still can't be
  // deleted, that pick doesn't count as another photo.
  const slots = slotsOf(
    states.map((state, id) => photo(id, state)),
    [{name: 'a', uri: 'a', indexPhoto: 5}],
  )
  expect(mayDelete(slots[0]!, slots)).toBe(may)
})
