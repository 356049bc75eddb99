/*
 * Reads a profile as a man would, reacts to it and reports it, then draws the action bar and the
 * notice about visits on their own. The first two tests sign a member in and go through the real
 * screen. The others only draw a component with props, which needs no session.
 */
import {closeDialogs, draw, fireEvent, goTo, phone, press, screen, see, signIn, type, until} from '../phone'

/**
 * Several elements can carry the same label, so the first is taken. While there is none, the
 * look-up gives undefined and the wait goes on.
 */
const pressFirst = async (label: string) => fireEvent.press(await until(() => screen.queryAllByLabelText(label)[0]))

test('a profile is read, reacted to and reported', async () => {
  await signIn('karim')
  await goTo('Profile', {uuid: 2001})
  await see('Je recherche')
  await press(/Compatibilité/)
  await pressFirst('reaction')
  await pressFirst('reaction-love')
  await see('Sourire envoyé')
  await closeDialogs()

  await press('menu')
  await press('Signaler ce membre')
  await press('Insultes')
  await press('submit')
  // These words have 10 characters, fewer than the 50 a report needs, so sending must bring up the
  // hint.
  await type('textarea', 'Trop court')
  await press('submit-report')
  await see('50 caractères minimum')
})

test('the news about a sent super invitation waits until the open menu has closed', async () => {
  const {sendSuperInvitationAttempt, sendSuperInvitationSuccess} = await import('#/core/store/actions')
  await signIn('karim')
  await goTo('Profile', {uuid: 2001})
  await see('Je recherche')
  await press('menu')
  const option = await see('Signaler ce membre')
  // Attempt and success are dispatched by hand, with no request to the service, so the news is
  // certain to arrive while the menu is open.
  phone.store.dispatch(sendSuperInvitationAttempt())
  phone.store.dispatch(sendSuperInvitationSuccess({uuid: 2001}))
  await until(() => !phone.store.getState().monprofil.isFetching)
  // The option is a part of the menu, so the request to close fired on it reaches the menu's
  // dialog. Only after that may the news appear.
  fireEvent(option, 'requestClose')
  await see('Super invitation envoyée')
})

test('the action bar explains its wait and its star', async () => {
  const {ProfileActionBar} = await import('#/app/features/profile/contact/ProfileActionBar')
  const buttons = [{type: 'refuse'}, {type: 'super_invitation'}, {type: 'invitation'}] as const
  // The two bars have different keys, so the second is mounted anew and takes over no state from
  // the first.
  await draw(<ProfileActionBar key="wait" buttons={buttons} isLoveTooltipShow />)
  await see('10 secondes avant d’inviter')
  await draw(<ProfileActionBar key="star" buttons={buttons} isSuperInvitationTooltipShow />)
  await see('Super invitation :')
})

test('the notice about the limit of visits is drawn', async () => {
  const {LimitVisitProfileModal} = await import('#/app/features/profile/LimitVisitProfileModal')
  await draw(<LimitVisitProfileModal visible onDismiss={() => {}} onAccept={() => {}} />)
  await see('60')
})
