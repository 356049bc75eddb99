/*
 * Shows a centred dialog with the number of boosts or super invitations in the Plus and Ridez
 * plans. `type` picks the icon and the texts, while `typeTime` picks between a weekly layout with
 * an extra icon and a plain monthly one. Both layouts hand the same props to `PlanLines`, which
 * writes one sentence for each plan. The dialog keeps no state: the backdrop, the cross and the
 * button all call `onDismiss`, and the caller has to change `visible`.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize, getDicoByCount, inSentence, splitTitleBold} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  ButtonLoading,
  CenterModal,
  CloseButton,
  Icon,
  Row,
  SmallText,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'

interface AllowanceProps {
  visible: boolean
  onDismiss: () => void
  /**
   * A count may arrive as text; `PlanLines` turns it into a number before it chooses the wording.
   */
  numberRidezAndPlus: {plus: number | string; ridez: number | string}
  type: 'boost' | 'superInvitation'
  typeTime: 'week' | 'month'
}

/**
 * The order here is the order of the lines. `as const` keeps `plan` narrow enough to index
 * `numberRidezAndPlus`.
 */
const PLANS = [
  {plan: 'plus', nameKey: 'description_4_choose_plan_subcriptions', color: STYLES.PINK_COLOR_7},
  {plan: 'ridez', nameKey: 'description_5_choose_plan_subcriptions', color: STYLES.YELLOW_1},
] as const

/**
 * Each sentence is chosen by its count, filled with the plan's name and cut at its bold marks.
 * Empty pieces are dropped, and each piece left serves as its own React key, so the pieces of one
 * sentence must differ. Per month, a piece that contains the plan's name is dark grey and the
 * others take the plan's colour; per week all are dark grey.
 */
function PlanLines({numberRidezAndPlus, type, typeTime}: AllowanceProps) {
  const {getDico} = useDictionary()
  const line = type === 'boost' ? 'description_24_choose_plan_subcriptions' : 'description_21_choose_plan_subcriptions'
  return PLANS.map(({plan, nameKey, color}) => {
    const name = getDico(nameKey)
    const pieces = splitTitleBold(getDicoByCount(line, Number(numberRidezAndPlus[plan]), getDico, {pack_name: name}))
    return (
      <BodyText key={plan}>
        {pieces.filter(Boolean).map(piece => (
          <BodyText
            key={piece}
            fontFamily={STYLES.FONT_WORKSANS_B}
            color={typeTime === 'week' || piece.includes(name) ? STYLES.DARK_GRAY : color}
          >
            {piece}
          </BodyText>
        ))}
      </BodyText>
    )
  })
}

/** Shows how many boosts, or super invitations, each of the men's plans includes. */
export function NumberBoostSuperInvitationModal(props: AllowanceProps) {
  const {visible, onDismiss, type, typeTime} = props
  const {getDico} = useDictionary()
  const isBoost = type === 'boost'
  // Only the weekly sentence uses this, as its `type` value. The boost wording gets a capital,
  // while the other goes through `inSentence` to fit inside the text.
  const what = isBoost
    ? capitalize(getDico('description_27_choose_plan_subcriptions'))
    : inSentence(getDico('title_3_super_invitation'))
  return (
    <CenterModal visible={visible} onDismiss={onDismiss} closeOnBackdropPress>
      <View style={styles.card}>
        <CloseButton onPress={onDismiss} size={20} color={STYLES.CLOSE_BT_COLOR_1} style={styles.close} />
        <Icon name={isBoost ? 'IconRocket' : 'IconStarSuperInvitation'} isGreenStar />
        <TitleText textAlign="center">
          {getDico(isBoost ? 'description_23_choose_plan_subcriptions' : 'title_3_super_invitation')}
        </TitleText>
        {typeTime === 'week' ? (
          <>
            <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_M}>
              {getDico('description_26_choose_plan_subcriptions', {type: what})}
            </BodyText>
            <Row alignItems="flex-start" style={styles.weekly}>
              <Icon name="IconCircleEditMyNameProfile" width={24} height={24} />
              <View style={styles.lines}>
                <SmallText>{getDico('description_28_choose_plan_subcriptions')}</SmallText>
                <PlanLines {...props} />
              </View>
            </Row>
          </>
        ) : (
          <>
            <BodyText textAlign="center">{getDico('description_25_choose_plan_subcriptions')}</BodyText>
            <PlanLines {...props} />
          </>
        )}
        <ButtonLoading
          textButton={capitalize(getDico('got_it'))}
          textTransform="none"
          onPress={onDismiss}
          style={styles.button}
        />
      </View>
    </CenterModal>
  )
}

/**
 * `lines` may shrink, so long sentences wrap beside the weekly icon instead of running out of the
 * card.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: SPACING.SPACE_8,
    padding: SPACING.SPACE_24,
    borderRadius: 24,
    backgroundColor: STYLES.WHITE,
  },
  close: {alignSelf: 'flex-end'},
  weekly: {gap: SPACING.SPACE_8, marginTop: SPACING.SPACE_8},
  lines: {flexShrink: 1, gap: SPACING.SPACE_4},
  button: {alignSelf: 'stretch', marginTop: SPACING.SPACE_16},
})
