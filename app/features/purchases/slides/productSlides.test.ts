/*
 * Checks which slides a member gets and in what order, and how the remaining time of a boost is
 * written.
 */
import {boostTime, type Holdings, productSlides} from './productSlides'

// Products that the member has move to the front, and both groups keep their fixed order. In the
// third row a running boost counts as held without any boosts in stock.
test.each<[Holdings, boolean, string]>([
  [{}, true, 'incognito profile-boost super-invitation back-profile'],
  [{boostNumberRemain: 2, superInvitationRemain: 3}, true, 'profile-boost super-invitation incognito back-profile'],
  [{boost: 1, boostRemain: 5, backProfileRemain: 1}, true, 'profile-boost back-profile incognito super-invitation'],
  [{boostNumberRemain: 2}, false, 'incognito super-invitation back-profile'],
  [{canEditIncognito: true, backProfileRemain: 1_000_000}, false, 'super-invitation'],
])('the slides of %j, with a pass: %s', (profile, isPremium, names) => {
  expect(productSlides(profile, isPremium).map(({name}) => name)).toEqual(names.split(' '))
})

test('the remaining time of a boost is written as text', () => {
  // 59 is still written in minutes; from 60 on it is hours and minutes.
  expect([125, 60, 59].map(minutes => boostTime(minutes, 'mins'))).toEqual(['2:05', '1:00', '59\u00a0mins'])
})
