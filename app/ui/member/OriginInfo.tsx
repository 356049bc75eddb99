/*
 * Turns the origins of a member into at most two labels, joined by a comma beside an icon. Answers
 * that tell nothing are removed before the labels are counted, and with no label or more than two
 * the component renders nothing.
 */
import {StyleSheet, View} from 'react-native'
import {VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER} from '#/app/config/appConstants'
import {SPACING, STYLES} from '#/app/config/theme'
import {VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from '#/app/helpers/choices/pickerRows'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import type {MemberFields} from '#/core/model/member'

/**
 * Ids of choices that name no origin; they neither appear nor count towards the limit of two.
 */
const UNTOLD = [VALUE_KEEP_ON_MYSELF, VALUE_NO_MATTER, VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN]

/** One or two origins, shown below the name. If there are more, they are listed further down in the profile. */
export function OriginInfo({guest, profile}: {guest?: MemberFields | null; profile?: MemberFields | null}) {
  const {getDico} = useDictionary()
  // The entity is compared as a number, so 1 and "1" both give the male form; a missing one gives
  // the female form.
  const form = Number(profile?.entity ?? guest?.entity) === 1 ? 'male' : 'female'
  // Wrapping and flattening accepts a single origin as well as a list.
  const labels = [guest?.myProfilInfo?.origin ?? profile?.myProfilInfo?.origin]
    .flat()
    .flatMap(origin =>
      origin && !UNTOLD.includes(origin.id) ? origin.nationality?.[form] || getDico(origin.name) : [],
    )
  if (!labels.length || labels.length > 2) return null
  return (
    <View style={styles.row}>
      <Icon name="IconHomeProfile" />
      <BodyText color={STYLES.WHITE} style={styles.labels}>
        {labels.join(', ')}
      </BodyText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_8},
  labels: {flexShrink: 1},
})
