/*
 * Tells the viewer how many super invitations remain after one was sent or some were bought. The
 * number comes from the viewer's own profile in the store, and its last change decides between the
 * two wordings. With none left, a button closes the sheet and then opens the purchase modal. If
 * the number is unknown, the sheet asks its parent to dismiss it.
 */
import {LinearGradient} from 'expo-linear-gradient'
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {getDicoByCount, selectIsWoman, splitTitleBold} from '#/app/helpers/appUtils'
import {useAfter, useAppSelector, useDictionary, useDispatch, useSliceChange} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BottomModal,
  BtnText,
  Centered,
  CloseButton,
  HeadingText,
  Icon,
  RoundBtn,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'
import {showBuySuperInvitationModal} from '#/core/store/actions/membership'

const GROUND = [STYLES.ORANGE_COLOR_8, STYLES.ORANGE_COLOR_9] as const

/** The time that the sheet needs to close, in milliseconds. */
const SHEET_LEAVES = 500

/** Shows how many super invitations are left, and offers to buy more. */
export function NumberOfSuperInvitation({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const after = useAfter()
  const {bottom} = useSafeAreaInsets()
  // May be missing. It is then counted as 0 for the text, but the effect below dismisses the
  // sheet.
  const count = useAppSelector(state => state.monprofil.monprofil.superInvitationRemain)
  const isWoman = useAppSelector(selectIsWoman)
  const counted = isWoman ? 'des_9_super_invitation' : 'des_2_super_invitation'
  // The translated sentence is split around its bold part, so that the number can have its own
  // size and colour. Whatever follows it is joined again as plain text.
  const [before, number, ...rest] = splitTitleBold(getDicoByCount(counted, count ?? 0, getDico))

  // If the number has increased it was a purchase, and the sheet must not say that one was sent.
  const [hasRisen, setRisen] = useState(false)
  // From 2 to 5 the change is 3, a purchase; from 5 to 4 it is -1, an invitation sent. No change,
  // or NaN from a missing number, leaves the last result as it is. This also has to run while the
  // sheet is hidden, because the number changes before the sheet opens.
  useSliceChange('monprofil', (now, before) => {
    const change = Number(now.monprofil.superInvitationRemain) - Number(before.monprofil.superInvitationRemain)
    if (change) setRisen(change > 0)
  })
  // The title for a purchase comes first, the one for a sent invitation second.
  const [name, sent] = isWoman
    ? (['title_4_super_invitation', 'title_5_super_invitation'] as const)
    : (['title_3_super_invitation', 'title_1_super_invitation'] as const)

  const hasNothingToTell = visible && typeof count !== 'number'
  // The parent passes a new function on each render; as an effect event it does not make the
  // effect run again.
  const dismiss = useEffectEvent(onDismiss)
  // Without this the parent would keep its flag set for a sheet that has no number to show.
  useEffect(() => {
    if (hasNothingToTell) dismiss()
  }, [hasNothingToTell])

  // Waits for the sheet to leave before the next modal is requested, so that the two do not
  // overlap. The delay runs in this component, which therefore has to stay mounted after
  // onDismiss.
  function buy() {
    onDismiss()
    after(SHEET_LEAVES, () => dispatch(showBuySuperInvitationModal()))
  }

  // The frame around the number and the button to buy exclude each other: a count of 0 removes the
  // frame and shows the button.
  return (
    <BottomModal visible={useTurn(visible)} onDismiss={onDismiss} onlyChildren>
      <LinearGradient colors={GROUND} style={[styles.sheet, {paddingBottom: SPACING.SPACE_32 + bottom}]}>
        <CloseButton onPress={onDismiss} size={20} color={STYLES.PASTEL_GREEN_2} style={styles.close} />
        <Centered style={styles.disc}>
          <Icon name="IconStarSuperInvitation" size={42} />
        </Centered>
        <TitleText textAlign="center">{getDico(hasRisen ? name : sent)}</TitleText>
        {!hasRisen && <BodyText textAlign="center">{getDico('title_2_super_invitation')}</BodyText>}
        <Centered style={[styles.count, Boolean(count) && styles.framed]}>
          <BodyText>{getDico('des_1_super_invitation')}</BodyText>
          <HeadingText lineHeight={44}>
            {before}
            <HeadingText size={34} lineHeight={44} color={STYLES.ORANGE_COLOR_15}>
              {number}
            </HeadingText>
            {rest.join('')}
          </HeadingText>
        </Centered>
        {!count && (
          <RoundBtn onPress={buy} style={styles.wide}>
            <BtnText textTransform="uppercase">
              {getDico(isWoman ? 'des_5_super_invitation' : 'des_3_super_invitation')}
            </BtnText>
          </RoundBtn>
        )}
      </LinearGradient>
    </BottomModal>
  )
}

/**
 * The safe area is not included here. It is added to the bottom padding during rendering, because
 * it depends on the device.
 */
const styles = StyleSheet.create({
  sheet: {
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    padding: SPACING.SPACE_24,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
  },
  close: {alignSelf: 'flex-end'},
  disc: {width: 76, height: 76, borderRadius: 38, backgroundColor: STYLES.WHITE},
  count: {alignSelf: 'stretch', padding: SPACING.SPACE_16},
  framed: {marginTop: SPACING.SPACE_8, borderRadius: 16, backgroundColor: STYLES.WHITE},
  wide: {alignSelf: 'stretch'},
})
