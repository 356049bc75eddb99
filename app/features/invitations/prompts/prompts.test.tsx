/*
 * Renders the invitation prompts in a test app and checks what each member reads and where the
 * button leads. The main table, `cases`, drives both the modal and the card: the modal gets its
 * invitations as a prop, the card gets them through a dispatched action. `expectShown` does the
 * checks that the two have in common. The remaining tests cover translated counts and labels, the
 * brand's default allowance and the notice after a first invitation.
 */
import {fireEvent, screen} from '@testing-library/react'
import {renderInApp, until} from '#/app/testing/renderInApp'
import {ContactRequest, Utilisateur} from '#/core/model/member'
import {getHighlightedInvitationsSuccess} from '#/core/store/actions/invitations'
import {getStatistic, resetStatistic} from '#/core/store/actions/notifications'
import {BenefitInvitation} from './BenefitInvitation'
import {FreeInvitation} from './FreeInvitation'
import {HighlightedInvitation} from './HighlightedInvitation'
import {HighlightInvitationModal} from './HighlightInvitationModal'
import {LastFreeInvitationModal} from './LastFreeInvitationModal'

const MESSAGE = 'Un mot doux'
const thumbnail = 'https://photos.invalid/leila.jpg'
const from = new Utilisateur({uuid: 2003, name: 'Leila', username: 'leila', entity: 2, thumbnail})
/**
 * Takes one `initBy` for each invitation and uses the place in the list as id. Only those with 2
 * carry the message, so `news(1, 2, 1)` gives ids 0, 1 and 2, with words in the middle one alone.
 */
const news = (...startedBy: number[]) =>
  startedBy.map((initBy, id) => new ContactRequest({id, initBy, from, message: initBy === 2 ? MESSAGE : ''}))

/**
 * The same invitation, `news(2)`, leads youssef to the plans without showing the words, while
 * karim reads them and gets to the chat. With several invitations the membership no longer matters
 * for the route. `news(1, 2, 1)` has two accepted out of three, so it counts as both kinds.
 */
const cases = [
  {
    as: 'youssef',
    data: news(2),
    prompt: ['Vous plaisez à Lei...', 'Lire le message', 'Répondre'],
    card: ['Vous plaisez à L...', 'Lire le message', 'Répondre à leila'],
    route: /Subscription$/,
  },
  {
    as: 'karim',
    data: news(2),
    prompt: ['plaisez à Leila', MESSAGE],
    card: ['plaisez à Leila', MESSAGE],
    route: /^Chat$/,
  },
  {as: 'karim', data: news(1), prompt: ['Leila a accepté', 'Lui parler'], card: ['Leila a accepté'], route: /^Chat$/},
  {
    as: 'youssef',
    data: news(2, 2, 2, 2),
    prompt: ['plusieurs femmes', '+4 invitations reçues'],
    card: ['plusieurs femmes', '+4 invitations reçues'],
    route: /^Demandes$/,
  },
  {
    as: 'karim',
    data: news(1, 2, 1),
    prompt: ['Vous plaisez sur Velunora', '+3 invitations'],
    card: ['Vous plaisez sur Velunora', '+3 invitations'],
    route: /^Demandes$/,
  },
]

async function expectShown(texts: string[]) {
  await screen.findByLabelText('btn-wrap')
  for (const text of texts) await until(() => document.body.textContent?.includes(text))
  // Checked in both directions: a case that doesn't list the message must not have it anywhere in
  // the markup, not even in an attribute.
  expect(document.body.innerHTML.includes(MESSAGE)).toBe(texts.includes(MESSAGE))
  const pictures = [...document.querySelectorAll<HTMLImageElement>(`img[src^="${thumbnail}"]`)]
  // The set must be exactly {true}, so this also fails if there is no picture at all, not only if
  // one has another width.
  expect(new Set(pictures.map(({src}) => /\?width=(80|100)$/.test(src)))).toEqual(new Set([true]))
}

test.each(cases)('the prompt tells $as $prompt', async ({as, data, prompt, route}) => {
  const onDismiss = jest.fn()
  const app = await renderInApp(<HighlightInvitationModal visible onDismiss={onDismiss} data={data} />, {as})
  await expectShown(prompt)
  // Lets the app settle first, so that the first entry in `wentTo` comes from the click below.
  await app.atRest()
  fireEvent.click(screen.getByLabelText('btn-wrap'))
  expect(onDismiss).toHaveBeenCalledTimes(1)
  expect(app.wentTo[0]?.[0]).toMatch(route)
})

test.each(cases)('the card tells $as $card, until it is closed', async ({as, data, card}) => {
  const app = await renderInApp(<HighlightedInvitation />, {as})
  // The list is dispatched only when nothing is running any more, so no late answer can replace
  // it.
  await app.atRest()
  app.dispatch(getHighlightedInvitationsSuccess(data))
  await expectShown(card)
  fireEvent.click(screen.getByLabelText('close'))
  await until(() => !screen.queryByLabelText('btn-wrap'))
})

test.each([
  ['fi', '+2 kutsua'],
  ['tr', '+2 davet'],
  ['nl', '+2 uitnodigingen'],
])('in %s the card shows the count as "%s"', async (lang, total) => {
  const app = await renderInApp(<HighlightedInvitation />, {as: 'karim', brand: 'quorisant', lang})
  await app.atRest()
  // One accepted and one received, so the card has to show the neutral total of 2.
  app.dispatch(getHighlightedInvitationsSuccess(news(1, 2)))
  await screen.findByText(total)
})

test.each([
  ['velunora', 15],
  ['quorisant', 10],
] as const)('without a count from the service, %s promises %i free invitations', async (brand, count) => {
  const shown = {visible: true, onDismiss() {}}
  const prompts = (
    <>
      <FreeInvitation {...shown} />
      <LastFreeInvitationModal {...shown} />
    </>
  )
  const app = await renderInApp(prompts, {as: 'youssef', brand})
  // Clears the count, so `dailyAllowance` computes `Number(undefined)`, which is NaN, and falls
  // back to the brand's constant.
  app.dispatch(resetStatistic())
  await screen.findByText(new RegExp(`maintenant ${count} invitations`))
  await screen.findByText(new RegExp(`recevrez ${count} nouvelles`))
})

test.each([
  ['youssef', true, /^Invitez les personnes/],
  ['karim', false, /^Invitez les personnes/],
  // A woman's like opens the conversation.
  ['amina', false, /^Vous pouvez discuter/],
])('after the first invitation, %s is told about the daily number of invitations: %s', async (as, isTold, next) => {
  const app = await renderInApp(<BenefitInvitation visible username="Leila" onDismiss={() => {}} />, {as})
  app.dispatch(getStatistic(true, 2))
  // The absence of a text is checked below without waiting, so both the statistic and the profile
  // must be there first. Otherwise the rows with `false` could pass merely because nothing had
  // loaded yet.
  await until(() => app.state.statistic.statistic && app.state.monprofil.monprofil.uuid)
  await screen.findByText(next)
  expect([/^Chaque jour/, /^Invitations restantes/].map(text => screen.queryByText(text) !== null)).toEqual([
    isTold,
    isTold,
  ])
})

test.each([
  ['de', 'Weitere Profile entdecken'],
  ['el', 'Δείτε και άλλα προφίλ'],
  ['tr', 'Başka profiller keşfet'],
])('in %s the button after the first invitation says "%s"', async (lang, text) => {
  await renderInApp(<BenefitInvitation visible onDismiss={() => {}} />, {as: 'amina', brand: 'quorisant', lang})
  await screen.findByText(text)
})
