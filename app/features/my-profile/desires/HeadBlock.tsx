/*
 * Draws the centred head of a screen, with an optional boxed icon, a title marked as a heading for
 * screen readers, and a smaller text. The hook runs at each render, so the order of hooks stays
 * the same.
 */
import {StyleSheet, View} from 'react-native'
import {useIsShort} from '#/app/hooks/appHooks'
import {Icon, IconInBox, type IconName, SmallText, SPACING, TitleText} from '#/app/ui/kit/uiKit'

/** On a low screen it has no icon. */
export const HeadBlock = ({icon, title, text}: {icon: IconName; title: string; text: string}) => (
  <View style={styles.block}>
    {!useIsShort() && (
      <IconInBox>
        <Icon name={icon} />
      </IconInBox>
    )}
    <TitleText role="heading" textAlign="center">
      {title}
    </TitleText>
    <SmallText textAlign="center">{text}</SmallText>
  </View>
)

const styles = StyleSheet.create({
  block: {alignItems: 'center', gap: SPACING.SPACE_8, paddingVertical: SPACING.SPACE_8},
})
