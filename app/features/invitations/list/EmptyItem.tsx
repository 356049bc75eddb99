/*
 * Fills an empty list with a picture, a title and the ways out that the caller offers. Each
 * optional callback doubles as the switch for its button, so a screen leaves out what doesn't
 * apply. The link to the refusals sits at the top right, apart from the centered rest, and is
 * exported for use in other headers.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BtnDefault,
  BtnGreen,
  BtnText,
  BtnTextWhite,
  EmptyState,
  SmallText,
  SPACING,
  Touchable,
} from '#/app/ui/kit/uiKit'

interface EmptyItemProps {
  title: string
  icon?: ReactNode
  /**
   * Without a callback its button is not rendered at all, rather than shown disabled.
   */
  onGoDiscovery?: () => void
  onShowAllMess?: () => void
  onShowRefuse?: () => void
}

/** Shown in an empty list of invitations or conversations, with buttons that lead elsewhere. */
export function EmptyItem({title, icon, onGoDiscovery, onShowAllMess, onShowRefuse}: EmptyItemProps) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.page}>
      {onShowRefuse && (
        <View style={styles.link}>
          <RefusalsLink onPress={onShowRefuse} />
        </View>
      )}
      <View style={styles.middle}>
        <EmptyState picture={icon} title={title} style={styles.state} />
        {onGoDiscovery && (
          <BtnGreen onPress={onGoDiscovery}>
            <BtnTextWhite>{getDico('discover_profiles')}</BtnTextWhite>
          </BtnGreen>
        )}
        {onShowAllMess && (
          <BtnDefault onPress={onShowAllMess}>
            <BtnText>{getDico('display_all_messages')}</BtnText>
          </BtnDefault>
        )}
      </View>
    </View>
  )
}

export function RefusalsLink({onPress}: {onPress: () => void}) {
  const {getDico} = useDictionary()
  return (
    <Touchable onPress={onPress} hitSlop={12}>
      <SmallText style={styles.underlined}>{getDico('five_last_declines')}</SmallText>
    </Touchable>
  )
}

/**
 * `page` and `middle` grow to fill the list, which centers the content vertically. `state` must
 * not grow, or it would push the buttons away from the title.
 */
const styles = StyleSheet.create({
  page: {flexGrow: 1},
  link: {alignSelf: 'flex-end', marginTop: SPACING.SPACE_16, marginRight: SPACING.SPACE_24},
  middle: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_16},
  state: {flexGrow: 0, paddingTop: 0, paddingBottom: SPACING.SPACE_8},
  underlined: {textDecorationLine: 'underline'},
})
