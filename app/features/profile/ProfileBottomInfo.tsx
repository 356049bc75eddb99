import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {Utilisateur} from '#/core/model/member'

const NOTICES = {
  birthday: {emoji: '🎂', texts: ['her_birthday_today']},
  notMatchAge: {emoji: '❌', texts: ['profil_not_match_age_info', 'profil_upgrade_to_discuss']},
} as const

interface ProfileBottomInfoProps {
  type: keyof typeof NOTICES
  /** The space below the text, for the tab bar or the phone's bottom edge. */
  bottomRoom: number
  /** Called with the height of the bar, so that the profile can leave space for it. */
  setHeight: (height: number) => void
}

/** The notice to show. That the viewer is outside the member's age filter is more important than a birthday. */
export function bottomInfoOf(profile?: Utilisateur | null): ProfileBottomInfoProps['type'] | undefined {
  if (profile?.matchAgeCriteria) return profile.isBirthday ? 'birthday' : undefined
  return profile?.uuid && !profile.tempdata && profile.myMessageButton ? 'notMatchAge' : undefined
}

/** A notice at the bottom edge of a profile. */
export function ProfileBottomInfo({type, bottomRoom, setHeight}: ProfileBottomInfoProps) {
  const {getDico} = useDictionary()
  const {emoji, texts} = NOTICES[type]
  return (
    <View
      onLayout={({nativeEvent: {layout}}) => layout.height && setHeight(layout.height)}
      style={[styles.bar, {paddingBottom: bottomRoom}]}
    >
      <SmallText aria-hidden size={32} lineHeight={40}>
        {emoji}
      </SmallText>
      <SmallText lineHeight={18} color={STYLES.WHITE} fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.text}>
        {texts.map(key => getDico(key)).join(' ')}
      </SmallText>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_16,
    padding: SPACING.SPACE_16,
    paddingRight: SPACING.SPACE_32,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: 'rgb(25, 45, 51)',
  },
  text: {flex: 1},
})
