/*
 * Puts an icon beside the text of `OpenBrowerPrivacy` and gives that component its look. One
 * colour, chosen by `isDarkMode`, is used for icon, text and links alike, so they stay in step.
 */
import type {ComponentProps} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {Icon} from '#/app/ui/icons/Icon'
import {device} from '#/platform/device'
import {OpenBrowerPrivacy} from './OpenBrowerPrivacy'

interface LegalTextProductionProps extends Pick<ComponentProps<typeof OpenBrowerPrivacy>, 'nameProduction'> {
  isDarkMode?: boolean
}

/**
 * Read once when the module loads, since the static styles below need it as well as the component.
 */
const isIos = device.os === 'ios'

/** The legal note below the purchase button of a product. */
export function LegalTextProduction({nameProduction, isDarkMode}: LegalTextProductionProps) {
  const color = isDarkMode ? STYLES.WHITE : STYLES.PASTEL_GREEN_2
  return (
    <View style={styles.row}>
      <Icon name="IconCircleLegalProduction" color={color} />
      <View style={styles.note}>
        <OpenBrowerPrivacy
          nameProduction={nameProduction}
          openFromModal={isIos}
          customStyleText={[styles.text, {color}]}
          customLinkStyle={[styles.text, styles.link, {color}]}
        />
      </View>
    </View>
  )
}

/**
 * `link` is applied after `text`, so its font and weight win while size and line height carry
 * over. Only the family differs by system; the weight is 600 on both.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: SPACING.SPACE_4, marginTop: SPACING.SPACE_16},
  note: {flex: 1},
  text: {fontFamily: STYLES.FONT_WORKSANS_R, fontWeight: '400', fontSize: 12, lineHeight: 16, textAlign: 'left'},
  link: {fontFamily: isIos ? STYLES.FONT_WORKSANS_R : STYLES.FONT_WORKSANS_SB, fontWeight: '600'},
})
