import {StyleSheet, View} from 'react-native'
import {useIsShort} from '#/app/hooks/appHooks'
import {Icon, IconInBox, SmallText, SPACING, TitleText} from '#/app/ui/kit/uiKit'

export const PhotoSign = () => (
  <IconInBox>
    <Icon name="IconPhotoMyProfile" size={24} />
  </IconInBox>
)

/** The heading of a step in the editor. With a large title or on a low screen there is no icon. */
export const PhotoHeading = ({title, text, isLarge}: {title: string; text: string; isLarge?: boolean}) => (
  <View style={styles.heading}>
    {!useIsShort() && !isLarge && <PhotoSign />}
    <TitleText textAlign="center" style={isLarge ? styles.large : styles.title}>
      {title}
    </TitleText>
    <SmallText textAlign="center">{text}</SmallText>
  </View>
)

const styles = StyleSheet.create({
  heading: {alignItems: 'center', gap: SPACING.SPACE_8},
  title: {marginTop: SPACING.SPACE_8},
  large: {fontSize: 28, lineHeight: 34},
})
