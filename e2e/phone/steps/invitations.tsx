/*
 * Walks through invitations from both sides: a woman accepts, postpones and looks back at
 * refusals, a man spends a super invitation, and the sheets and prompts around these are drawn.
 * The first two tests change the service's world before the sign-in, so that what the app loads
 * afterwards already holds the change. The last one mixes two ways in: a dialog opened through the
 * store's modal queue of a signed-in member, and components drawn alone with their props.
 */
import {closeDialogs, draw, goTo, phone, press, see, signIn, type, until} from '../phone'

test('a woman’s invitations, her refusals and her notifications are drawn', async () => {
  const {contacts, notices} = phone.service.world
  // The first invitation stays open so that there is one to accept. The others become refusals,
  // which is why the list is empty after that single answer while the last refusals still have
  // something to show.
  for (const invitation of contacts.listOf(phone.service.member('amina')).slice(1)) invitation.status = 'refused'
  notices.add({to: 'amina', from: 'mehdi', type: 'smile'})
  notices.add({to: 'amina', type: 'photo', subType: 'refused', refuseReason: 'Trop floue'})
  await signIn('amina')
  await goTo('Demandes')
  await press('accept')
  await press('Répondre plus tard')
  await see('Vous n’avez pas encore reçu d’invitation')
  await press('5 derniers refus')
  await see('Vos 5 derniers refus')
  await goTo('Notifications')
  await see('Trop floue')
})

test('a man’s invitations are drawn, and he sends a super invitation', async () => {
  // The credit has to be there before he signs in, because this walk spends one.
  phone.service.member('youssef').superInvitations = 1
  await signIn('youssef')
  await goTo('Demandes')
  await see(/Invitations gratuites/)
  await see('Salma')
  await goTo('SendSuperInvitation', {profile: {uuid: 2003, entity: 2}})
  await type('invitation-message', 'Salam')
  await press('send')
  await until(() => phone.route() === 'Demandes')
})

test('the sheet of a first invitation and the prompts are drawn', async () => {
  const {Utilisateur} = await import('#/core/model/member')
  const {SendInvitationModal} = await import('#/app/features/invitations/sending/SendInvitationModal')
  const {BenefitInvitation} = await import('#/app/features/invitations/prompts/BenefitInvitation')
  const {addModalQueue} = await import('#/core/store/actions')
  await signIn('youssef')
  // An empty list has length 0, which keeps the wait going, so the dialog is queued only once
  // there is an invitation to highlight.
  await until(() => phone.store.getState().highlightedInvitations.data?.length)
  phone.store.dispatch(addModalQueue('highlightInvitation'))
  await see(/Vous plaisez sur/)
  await closeDialogs()

  // Both components take the same pair of props; dismissing does nothing here, so each stays
  // visible until the next draw.
  const shown = {visible: true, onDismiss() {}}
  await draw(<BenefitInvitation {...shown} username="Leila" />)
  await see(/Leila a bien reçu/)
  await draw(<SendInvitationModal {...shown} profile={new Utilisateur({uuid: 2003, name: 'Leila'})} />)
  await type('invitation-message', 'Salam')
  await press('send')
  await see(/Votre message a été envoyé/)
})
