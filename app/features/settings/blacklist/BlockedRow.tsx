/*
 * Draws one blocked member as a card with two separate press areas: the member's details, which
 * call `onPress`, and an option at the right, which unblocks. The option begins as three dots and
 * turns into a delete button when pressed. That step is the row's only state; the progress of the
 * request comes from the parent and passes through `BlockedRow` to `Option`.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  Avatar,
  Glyph,
  Icon,
  LoadingMaterialIndicator,
  Name,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import type {Entry} from './useBlocklist'

interface OptionProps {
  onDelete: () => void
  /** `isLoadingDelete`: a member is being unblocked. `isSelectedUserDelete`: it is this one. */
  isLoadingDelete: boolean
  isSelectedUserDelete: boolean
}

/** Needs two presses, so that no member is unblocked by accident. */
function Option({onDelete, isLoadingDelete, isSelectedUserDelete}: OptionProps) {
  const {getDico} = useDictionary()
  // Nothing here sets this back, so after a failed request the delete button is still there and
  // one press tries again.
  const [isRevealed, setRevealed] = useState(false)

  if (!isRevealed) {
    return (
      <Touchable
        accessibilityLabel={getDico('unblock_this_person')}
        hitSlop={15}
        onPress={() => setRevealed(true)}
        style={styles.dots}
      >
        <Glyph name="dots-horizontal" color={STYLES.LIGHT_GRAY} />
      </Touchable>
    )
  }
  // The rows share one request, so a revealed button is disabled while another member is being
  // unblocked too. The indicator needs both flags, and therefore the other rows keep their label.
  const label = capitalize(getDico('delete'))
  return (
    <Touchable accessibilityLabel={label} disabled={isLoadingDelete} onPress={onDelete} style={styles.delete}>
      {isLoadingDelete && isSelectedUserDelete ? (
        <LoadingMaterialIndicator color={STYLES.PASTEL_GREEN_1} />
      ) : (
        <>
          <SmallText color={STYLES.ERROR_COLOR_1}>{label}</SmallText>
          <Icon name="IconDeleteServiceClient" />
        </>
      )}
    </Touchable>
  )
}

export function BlockedRow({entry, onPress, ...option}: OptionProps & {entry: Entry; onPress: () => void}) {
  const {getDico} = useDictionary()
  // The line below the name joins the parts that exist: age 34 and city Oslo give the age text, a
  // comma and Oslo, and without a city the comma goes too. An age of 0 counts as missing.
  const {username, age, city, entity, isHijab, thumbnail} = entry.profil
  return (
    <View style={styles.card}>
      <Touchable onPress={onPress} style={styles.member}>
        <Avatar size={40} borderRadius={8} entity={entity} isHijab={isHijab} thumbnail={thumbnail} />
        <View style={styles.texts}>
          <Name numberOfLines={1}>{username}</Name>
          <SmallText numberOfLines={1} color={STYLES.GRAY_TEXT}>
            {[age && `${age} ${getDico('years_old')}`, city].filter(Boolean).join(', ')}
          </SmallText>
        </View>
      </Touchable>
      <Option {...option} />
    </View>
  )
}

/**
 * `overflow` clips the coloured delete area to the card's round corners. `minWidth` keeps that
 * area from collapsing when the indicator replaces the label.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: STYLES.PASTEL_GREEN_5,
    backgroundColor: STYLES.WHITE,
  },
  member: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12, padding: SPACING.SPACE_12},
  texts: {flex: 1},
  dots: {justifyContent: 'center', paddingHorizontal: SPACING.SPACE_16},
  delete: {
    minWidth: 124,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_8,
    paddingHorizontal: SPACING.SPACE_12,
    backgroundColor: STYLES.RED_COLOR_3,
  },
})
