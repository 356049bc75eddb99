/*
 * Tests the pieces that show a member, from avatar, photo and origins to the report form, through
 * what ends up in the page. Simple pieces are rendered with a store only. The test of a failed
 * report runs in the whole app with a simulated service and storage, because the text must survive
 * a second start.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {renderWithStore} from '#/app/testing/renderWithStore'
import {Answer} from '#/core/model/answers'
import {reportProfil} from '#/core/store/actions/profiles'
import {pictures} from '#/platform/photos/pictures'
import {Avatar} from './Avatar'
import {BlurContainer} from './BlurContainer'
import {ImageClip} from './ImageClip'
import {OriginInfo} from './OriginInfo'
import {ReportForm} from './ReportForm'

const face = {x: 300, y: 250, w: 200, h: 200}
/**
 * Lists the filters in document order, so an expected array also tells which picture has which
 * blur.
 */
const blurs = () => [...document.querySelectorAll('img')].map(image => image.style.filter)

// The sex may come as text or as a number. A blur radius without a thumbnail still gives the
// placeholder.
test.each([
  [{}, 'no-avatar-man'],
  [{entity: '2', isHijab: true}, 'no-avatar-hijab'],
  [{entity: 2, blurRadius: 6}, 'no-avatar-woman'],
  [{entity: 2, thumbnail: 'https://photos.test/1'}, 'has-avatar'],
])('the avatar of %j is %s', (member, kind) => {
  renderWithStore(<Avatar accessibilityLabel="avatar" {...member} />)
  screen.getByLabelText(`avatar ${kind}`)
})

// The last check searches the whole markup, so the text may not hide in an attribute or an
// invisible element either.
test('a photo that the viewer may not see is blurred, and a hidden text is not in the page at all', () => {
  const photo = {id: 1, url: 'https://photos.test/1', crops: {...face, ow: 960, oh: 1280}}
  renderWithStore(
    <>
      <Avatar thumbnail={photo.url} blurRadius={6} />
      <ImageClip photo={photo} isPreview photoPrivate />
      <BlurContainer text="Appelle-moi au 0612345678" />
    </>,
  )
  expect(blurs()).toEqual(['blur(6px)', 'blur(35px)'])
  expect(screen.getByTestId('covered-text').children).toHaveLength(3)
  expect(document.body.innerHTML).not.toMatch(/Appelle|0612345678/)
})

// With ow and oh at 0 the size has to come from getSize, which answers once for each photo. 358 /
// 0.75 gives 477 for the first; the second is wider than the limit of 1.5, so 358 / 1.5 gives 239.
test('a frame that gets another photo measures that one', async () => {
  const sizes = jest.spyOn(pictures, 'getSize')
  sizes.mockResolvedValueOnce({width: 960, height: 1280}).mockResolvedValueOnce({width: 1600, height: 900})
  const frame = (id: number) => (
    <ImageClip displayWidth={358} photo={{id, url: `https://photos.test/${id}`, crops: {...face, ow: 0, oh: 0}}} />
  )
  const height = () => screen.queryByTestId('framed-photo')?.style.height
  const {rerender} = renderWithStore(frame(1))
  await waitFor(() => expect(height()).toBe('477px'))
  rerender(frame(2))
  await waitFor(() => expect(height()).toBe('239px'))
  sizes.mockRestore()
})

// Id 99 is left out beside 12, while 888 alone and a list of three both give an empty line.
test.each([
  [[12, 99], '1', 'm12'],
  [[1, 2], 2, 'f1, f2'],
  [[1, 2, 3], 1, ''],
  [[888], 1, ''],
])('the origins %j of sex %s read "%s"', (ids, entity, line) => {
  // Each name holds the sex and the id, so the line shows which form was read and from which
  // answer.
  const origin = ids.map(id => new Answer({id, name: '', nationality: {male: `m${id}`, female: `f${id}`}}))
  const {container} = renderWithStore(<OriginInfo profile={{entity: entity as number, myProfilInfo: {origin}}} />)
  expect(container.textContent).toBe(line)
})

describe('the report form', () => {
  const press = (label: string) => fireEvent.click(screen.getByLabelText(label))
  const write = (value: string) => fireEvent.change(screen.getByLabelText('textarea'), {target: {value}})

  // Goes through the step of the reasons, since the text field appears only after a reason is
  // chosen and submitted. The wait is needed because the form is not there at once.
  async function openForm() {
    const toRequest = jest.fn()
    const form = (visible: boolean) => <ReportForm visible={visible} onDismiss={() => {}} toRequest={toRequest} />
    const {rerender} = renderWithStore(form(true))
    await screen.findByLabelText('1')
    press('1')
    press('submit')
    return {toRequest, show: (visible: boolean) => rerender(form(visible))}
  }

  // The limits apply to the text without its outer spaces: 49 letters fail although the field
  // holds 51 characters, and 500 pass with 502. The request still carries the description as
  // typed, spaces included.
  test.each([
    [49, '50 caractères minimum'],
    [50, undefined],
    [500, undefined],
    [501, '500 caractères maximum'],
  ])('with %i characters between spaces shows the error: %s', async (length, fault) => {
    const {toRequest} = await openForm()
    const description = ` ${'a'.repeat(length)} `
    write(description)
    press('submit-report')
    expect(screen.queryByRole('alert')?.textContent).toBe(fault)
    expect(toRequest.mock.calls).toEqual(fault ? [] : [[{blacklist: 1, type: 1, description}]])
  })

  test('keeps the text when the member goes back to the reasons, and discards it once it has closed', async () => {
    const {show} = await openForm()
    write('Il insiste')
    press('back')
    // Submit is disabled without a reason, so reaching the text again also proves that the choice
    // was kept.
    press('submit')
    screen.getByDisplayValue('Il insiste')

    show(false)
    // The form must be gone before it is shown again, or the next check could see the old one.
    await waitFor(() => expect(screen.queryByLabelText('textarea')).toBeNull())
    show(true)
    await screen.findByLabelText('submit')
    expect(screen.queryByRole('radio', {checked: true})).toBeNull()
  })

  test('restores the text of a report that failed in a maintenance, even after a restart, for the same member', async () => {
    const form = (visible: boolean, about = 3001) => (
      <ReportForm
        visible={visible}
        about={about}
        onDismiss={() => {}}
        toRequest={report => reportProfil({...report, to: about})}
      />
    )
    let app = await renderInApp(form(true), {as: 'amina'})
    await screen.findByLabelText('1')
    press('1')
    press('submit')
    // Six times 12 characters make 72, enough for the minimum of 50.
    const words = 'Il insiste. '.repeat(6)
    write(words)
    app.service.failAlways('POST /api/link/report/{{threadId}}.json', {status: 503})
    press('submit-report')
    // The maintenance closes every dialog.
    app.rerender(form(false))
    await waitFor(() => expect(screen.queryByLabelText('textarea')).toBeNull())
    // Lets pending work end, so that the storage is read after the report has been saved.
    await app.atRest()

    const unsentReport = (await app.storage.getItem('unsentReport.2001'))!
    // The second start receives nothing but the stored report, so whatever the form shows must
    // come from there.
    app = await renderInApp(form(true), {as: 'amina', stored: {'unsentReport.2001': unsentReport}})
    await screen.findByRole('radio', {checked: true})
    press('submit')
    screen.getByDisplayValue(words.trim(), {exact: false})
    press('submit-report')
    // Only a report that went through may clear the form, so the test waits for the success before
    // it closes and reopens it.
    await until(() => app.state.reportedUser.data)
    app.rerender(form(false))
    await waitFor(() => expect(screen.queryByLabelText('textarea')).toBeNull())
    app.rerender(form(true))
    await screen.findByLabelText('submit')
    expect(screen.queryByRole('radio', {checked: true})).toBeNull()
  })
})
