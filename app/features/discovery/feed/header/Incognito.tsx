/*
 * Draws an icon button with an explaining tooltip and a sheet that holds the incognito switch.
 * Whether the tooltip is open is kept in the store, while the sheet's state is local to the
 * button. Switching off closes the sheet and sends a profile update. The switch takes its value
 * from the stored profile, so it shows the new state only once that profile has changed.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Tooltip} from '#/app/features/profile/contact/Tooltip'
import {getDicoByCount} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {
  BottomModal,
  Icon,
  Row,
  SmallText,
  SPACING,
  STYLES,
  SwitchComponent,
  TitleText,
  Touchable,
} from '#/app/ui/kit/uiKit'
import {updateMyProfil} from '#/core/store/actions/myProfile'
import {displayIncognitoTooltip, setActiveModalSearchScreen} from '#/core/store/actions/notices'

/** Shown in place of the logo while the member is incognito. */
export function Incognito() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // Nothing here opens the tooltip. It appears when the store says so, and this component only
  // closes it.
  const isExplained = useAppSelector(state => state.inconigtoTooltip.open)
  const [isOpen, setOpen] = useState(false)

  // Closing takes two actions, as the tooltip's flag and the search screen's active modal are set
  // separately. With the first alone, the active modal would stay as it was.
  function closeTooltip() {
    dispatch(displayIncognitoTooltip(false))
    dispatch(setActiveModalSearchScreen(''))
  }

  const explanation = (
    <>
      <Icon name="IconIncognitoMode" color={STYLES.PASTEL_GREEN_2} />
      <SmallText fontFamily={STYLES.FONT_WORKSANS_M} lineHeight={18} style={styles.explanation}>
        {getDico('incognito_mode_tooltip')}
      </SmallText>
    </>
  )
  // The sheet stands beside the tooltip and not within it, so it opens and closes independently of
  // the explanation.
  return (
    <>
      <Tooltip isBelow visible={isExplained} onClose={closeTooltip} content={explanation}>
        <Touchable accessibilityLabel={getDico('title_1_incognito_mode')} onPress={() => setOpen(true)}>
          <Icon name="IconIncognito" />
        </Touchable>
      </Tooltip>
      <IncognitoModal visible={isOpen} onDismiss={() => setOpen(false)} />
    </>
  )
}

/** The switch only turns the mode off. After that, the sheet and its button disappear. */
function IncognitoModal({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const uuid = useAppSelector(state => state.sharedInfo.uuid)
  // The switch is disabled while a profile update is under way, so reopening the sheet early
  // cannot send a second one.
  const isSending = useAppSelector(state => state.updatedProfil.isFetching)
  // The line about remaining use needs both the count and the expiry date. If the count is 0 or
  // either is missing, it is left out. The count also goes to getDicoByCount, which needs it as a
  // number.
  const {incognitoEnable, incognitoUse, incognitoExpiredDate} = useAppSelector(state => state.monprofil.monprofil)

  // The switch's new value is ignored and 0 is sent whichever way it is moved. The sheet closes
  // first, without waiting for the result, and without a uuid it closes and nothing is sent.
  function switchOff() {
    onDismiss()
    if (uuid) dispatch(updateMyProfil(Number(uuid), {account: {incognito_enable: 0}}))
  }

  return (
    <BottomModal
      visible={visible}
      onDismiss={onDismiss}
      showClose
      closeColor={STYLES.WHITE}
      containerStyle={styles.sheet}
    >
      <View style={styles.content}>
        <Icon name="IconIncognito" size={76} borderColor={STYLES.WHITE} />
        <TitleText size={24} lineHeight={32} color={STYLES.WHITE}>
          {getDico('title_1_incognito_mode')}
        </TitleText>
        <SmallText color={STYLES.WHITE} textAlign="center">
          {getDico('description_4_incognito_mode')}
        </SmallText>
        {incognitoUse && incognitoExpiredDate ? (
          <SmallText color={STYLES.PASTEL_GREEN_1} fontFamily={STYLES.FONT_WORKSANS_M} textAlign="center">
            {getDicoByCount('description_5_incognito_mode', Number(incognitoUse), getDico, {
              date: incognitoExpiredDate,
            })}
          </SmallText>
        ) : null}
        <Row style={styles.choice}>
          <SmallText color={STYLES.WHITE}>{getDico('incognito_switch')}</SmallText>
          <SwitchComponent
            accessibilityLabel="incognito-switch"
            value={Boolean(incognitoEnable)}
            onValueChange={switchOff}
            disabled={isSending}
            renderActiveText={false}
            renderInActiveText={false}
            circleSize={24}
            barHeight={28}
            circleBorderWidth={0}
            backgroundActive={STYLES.PASTEL_GREEN_7}
            backgroundInactive="rgba(0, 0, 0, 0.3)"
            circleActiveColor={STYLES.PASTEL_GREEN_1}
            circleInActiveColor={STYLES.WHITE}
          />
        </Row>
      </View>
    </BottomModal>
  )
}

const styles = StyleSheet.create({
  explanation: {flex: 1},
  sheet: {backgroundColor: STYLES.PASTEL_GREEN_2},
  content: {alignItems: 'center', gap: SPACING.SPACE_16, marginVertical: SPACING.SPACE_16},
  choice: {gap: SPACING.SPACE_16, marginTop: SPACING.SPACE_4},
})
