/*
 * Renders the step of a report in which a member picks one reason. It keeps no choice of its own:
 * a press on a row hands the id to the parent through onChoose, and the row is marked only once
 * that id comes back as chosen. Submit stays disabled until then, after which onNext leads on and
 * onCancel leaves. Rows and the blacklist box share one tick, so both look alike.
 */
import {StyleSheet, View} from 'react-native'
import {MODAL_MAX_HEIGHT, SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {useIsShort} from '#/app/hooks/useIsShort'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {Link} from '#/app/ui/kit/primitives/Link'
import {BtnGreen, IconInBox} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BodyText, BtnTextWhite, SmallText, TitleText} from '#/app/ui/kit/primitives/textStyles'
import {FadingScrollView} from '#/app/ui/kit/widgets/FadingScrollView'
import {ReportAbuse} from '#/core/model/answers'

/**
 * While chosen is undefined no row is marked and submit is disabled. The check is for undefined
 * and not for a falsy value, so an id of 0 would count as a choice.
 */
interface ReportReasonStepProps {
  chosen?: number
  onChoose: (id: number) => void
  onCancel: () => void
  onNext: () => void
}

export const ReportTile = () => (
  <IconInBox color={STYLES.BLUE_COLOR_1} style={styles.tile}>
    <Icon name="IconReport" />
  </IconInBox>
)

/**
 * The outline is drawn in both states and only the fill and the icon change, so a row keeps its
 * size when it is pressed.
 */
const Tick = ({isOn}: {isOn: boolean}) => (
  <View style={[styles.tick, isOn && styles.ticked]}>
    {isOn && <Icon name="IconCheckMyProfile" color={STYLES.WHITE} />}
  </View>
)

/**
 * The blacklist box is fixed: it is ticked, announced as checked and disabled, and has no press
 * handler. The reasons form a radio group labelled by their ids, so with chosen at 2 only the row
 * labelled "2" is checked, tinted and set in the heavier font.
 */
export function ReportReasonStep({chosen, onChoose, onCancel, onNext}: ReportReasonStepProps) {
  const {getDico} = useDictionary()
  // On a short screen the tile is dropped, which leaves its height to the list of reasons.
  const isShort = useIsShort()
  return (
    <View style={styles.card}>
      {!isShort && <ReportTile />}
      <View>
        <TitleText textAlign="center">{getDico('report_abuse_title')}</TitleText>
        <BodyText textAlign="center">{getDico('select_a_reason_from_list_below')}</BodyText>
        <SmallText textAlign="center" color={STYLES.GRAY_COLOR_2}>
          {getDico('your_report_will_remain_anonymous')}
        </SmallText>
      </View>
      <View style={styles.block}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.label}>
          {getDico('add_to_my_blacklist')}
        </SmallText>
        <View accessible role="checkbox" aria-checked aria-disabled accessibilityLabel="checkbox">
          <Tick isOn />
        </View>
      </View>
      <FadingScrollView role="radiogroup" style={styles.reasons}>
        {ReportAbuse.getAll().map(({id, name}) => (
          <Touchable
            key={id}
            role="radio"
            aria-checked={id === chosen}
            accessibilityLabel={String(id)}
            onPress={() => onChoose(id)}
            style={[styles.reason, id === chosen && styles.chosen]}
          >
            <SmallText fontFamily={id === chosen ? STYLES.FONT_WORKSANS_SB : undefined} style={styles.label}>
              {getDico(name)}
            </SmallText>
            <Tick isOn={id === chosen} />
          </Touchable>
        ))}
      </FadingScrollView>
      <View style={styles.buttons}>
        <Link
          text={getDico('cancel')}
          size={16}
          font={STYLES.FONT_WORKSANS_SB}
          color={STYLES.PASTEL_GREEN_23}
          accessibilityLabel="cancel"
          onPress={onCancel}
          style={styles.cancel}
        />
        <BtnGreen accessibilityLabel="submit" disabled={chosen === undefined} onPress={onNext} style={styles.label}>
          <BtnTextWhite size={16}>{getDico('submit')}</BtnTextWhite>
        </BtnGreen>
      </View>
    </View>
  )
}

const TILE = widthPercentageToDP(17)
/**
 * Serves as width, height and radius. A radius above half the side makes the box a circle.
 */
const TICK = widthPercentageToDP(7)
/**
 * Spread into the reason rows and used whole for the blacklist block, so that their ticks line up.
 * The const assertion keeps 'row' and 'center' as literal types, which the style types demand.
 */
const row = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: SPACING.SPACE_12,
  paddingHorizontal: SPACING.SPACE_16,
} as const

const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    maxHeight: MODAL_MAX_HEIGHT,
    gap: SPACING.SPACE_12,
    padding: SPACING.SPACE_18,
    borderRadius: 32,
    backgroundColor: STYLES.WHITE,
  },
  tile: {alignSelf: 'center', width: TILE, height: TILE},
  block: row,
  label: {flex: 1},
  reasons: {borderWidth: 1, borderColor: STYLES.PASTEL_GREEN_5, borderRadius: 16},
  reason: {...row, paddingVertical: 10},
  chosen: {backgroundColor: STYLES.PASTEL_GREEN_12},
  tick: {
    width: TICK,
    height: TICK,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_4,
    borderRadius: TICK,
  },
  ticked: {borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.PASTEL_GREEN_1},
  buttons: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_16},
  cancel: {flex: 1, alignItems: 'center'},
})
