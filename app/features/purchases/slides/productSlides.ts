import {boostMinutes} from '#/app/ui/boost/boostRules'
import type {Utilisateur} from '#/core/model/member'

export type Holdings = Pick<
  Utilisateur,
  'boost' | 'boostRemain' | 'boostNumberRemain' | 'superInvitationRemain' | 'backProfileRemain' | 'canEditIncognito'
>

export interface ProductSlide {
  name: 'incognito' | 'profile-boost' | 'super-invitation' | 'back-profile'
  /** Truthy if the member has any. */
  data: boolean | number
}

/** The number that the service sends for "unlimited". */
const UNLIMITED = 1_000_000

/** The products that the member has come first. Those that can't be bought are left out. */
export function productSlides(profile: Holdings, isPremium: boolean) {
  const backs = Number(profile.backProfileRemain) || 0
  const all: (ProductSlide | false)[] = [
    !profile.canEditIncognito && {name: 'incognito', data: false},
    isPremium && {name: 'profile-boost', data: boostMinutes(profile) > 0 || Boolean(profile.boostNumberRemain)},
    {name: 'super-invitation', data: Number(profile.superInvitationRemain) || 0},
    backs < UNLIMITED && {name: 'back-profile', data: backs},
  ]
  const slides = all.filter(slide => slide !== false)
  return [...slides.filter(({data}) => data), ...slides.filter(({data}) => !data)]
}

/** "2:05", or "45 min". */
export function boostTime(minutes: number, unit: string) {
  if (minutes < 60) return `${minutes}\u00a0${unit}`
  return `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`
}
