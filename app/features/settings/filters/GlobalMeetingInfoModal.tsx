/*
 * A dialog lists four points about the international edition, each a glyph beside a translated
 * sentence, and closes with a button below them. The rows come from a constant table, and the
 * brand names are passed to every sentence as values to fill in.
 */
import {StyleSheet, View} from 'react-native'
import {inCapitals} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {Glyph, Icon, NewDesignModal, ScrollView, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {type DialogProps, PageButton} from '../SettingsPage'

/**
 * Each pair holds a glyph name and a dictionary key. The dictionary key is also the React key of
 * the row, so it may appear only once.
 */
const ROWS = [
  ['eye', 'profile_visible_international'],
  ['hand', 'disable_feature_only_fr_user_able_view_profile'],
  ['handshake', 'for_legal_app_become'],
  ['gem', 'powerful_word_to_bring_joy_and_meeting'],
] as const

export const BRANDS = {app_name: 'Velunora', global_app: 'Quorisant'}

/** Explains that members of the international edition can also see the profile. */
export function GlobalMeetingInfoModal({visible, onDismiss}: DialogProps) {
  const {getDico} = useDictionary()
  return (
    <NewDesignModal
      visible={visible}
      onDismiss={onDismiss}
      hideCloseBtn
      hideBackBtn={false}
      headIcon={<Icon name="IconGlobal" />}
      heading={getDico('maximize_chance_international_meeting')}
      headingStyle={styles.heading}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        {ROWS.map(([sign, text]) => (
          <View key={text} style={styles.row}>
            <Glyph name={sign} size={20} color={STYLES.PASTEL_GREEN_1} />
            <SmallText style={styles.text}>{getDico(text, BRANDS)}</SmallText>
          </View>
        ))}
        <PageButton look="plain" title={inCapitals(getDico('i_understand'))} onPress={onDismiss} />
      </ScrollView>
    </NewDesignModal>
  )
}

/**
 * A ScrollView grows by default, so a flexGrow of 0 keeps the list no taller than its content. The
 * flex of 1 makes long sentences wrap beside the glyph.
 */
const styles = StyleSheet.create({
  heading: {fontFamily: STYLES.FONT_WORKSANS_SB, fontSize: 18, lineHeight: 24, marginTop: SPACING.SPACE_16},
  list: {flexGrow: 0},
  content: {gap: SPACING.SPACE_16, padding: SPACING.SPACE_24},
  row: {flexDirection: 'row', gap: SPACING.SPACE_12},
  text: {flex: 1},
})
