import {isMan, type Utilisateur} from '#/core/model/member'

export const BadgeType = {RIDEZ: 'ridez', PLUS: 'plus', PREMIUM: 'premium'} as const
export type Badge = (typeof BadgeType)[keyof typeof BadgeType]

type Subscriber = Pick<Utilisateur, 'premium' | 'entity' | 'isRidez'>

/** The badge of the member's subscription. A woman's basic membership is free, and has no badge. */
export function badgeOf({premium, entity, isRidez}: Subscriber): Badge | undefined {
  if (!premium) return undefined
  if (isMan({entity})) return isRidez ? BadgeType.RIDEZ : BadgeType.PLUS
  return isRidez ? BadgeType.PREMIUM : undefined
}

/** Gold for the highest subscription of men and of women, the gem for men below it. */
export function badgeIconOf(member: Subscriber) {
  const badge = badgeOf(member)
  return badge && (badge === BadgeType.PLUS ? 'IconGem' : 'IconRidezProfile')
}

/** How complete a profile is, in whole percent. It rounds first, since 0.58 * 100 is slightly less than 58. */
export const percentageOf = (score?: number) => Math.floor(Math.round((score || 0) * 1e6) / 1e4)
