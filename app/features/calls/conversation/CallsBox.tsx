import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, SmallText, STYLES, SwitchComponent} from '#/app/ui/kit/uiKit'

interface CallsBoxProps {
  icon: ReactNode
  /** The state that the text shows. */
  isOn: boolean
  /** The position of the switch, if it differs from `isOn` while a change is being saved. */
  position?: boolean
  disabled?: boolean
  onMove?: (isOn: boolean) => void
}

const ON = ['description_activate_deactivate_4_audio_call', 'description_activate_deactivate_5_audio_call'] as const
const OFF = ['description_activate_deactivate_7_audio_call', 'description_activate_deactivate_8_audio_call'] as const

/** The switch that allows calls with one partner, used in the options and in the tour. */
export function CallsBox({icon, isOn, position = isOn, disabled, onMove}: CallsBoxProps) {
  const {getDico} = useDictionary()
  const [title, hint] = isOn ? ON : OFF
  return (
    <View style={styles.box}>
      {icon}
      <View style={styles.words}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_B}>{getDico(title)}</SmallText>
        <CaptionText fontFamily={STYLES.FONT_WORKSANS_I}>{getDico(hint)}</CaptionText>
      </View>
      <SwitchComponent
        accessibilityLabel={getDico(ON[0])}
        value={position}
        disabled={disabled}
        onValueChange={onMove}
        circleSize={26}
        barHeight={26}
        switchWidthMultiplier={1.8}
        renderActiveText={false}
        renderInActiveText={false}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    backgroundColor: STYLES.WHITE,
  },
  words: {flex: 1, gap: 2},
})
