import {StyleSheet, View} from 'react-native'
import {capitalize, selectIsMan, splitTitleBold} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {
  Avatar,
  BodyText,
  BottomModal,
  BtnGreen,
  BtnTextWhite,
  Centered,
  Glyph,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'

/** A member of the other sex who is brought back. */
function Picture() {
  const isMan = useAppSelector(selectIsMan)
  return (
    <View aria-hidden>
      <Avatar entity={isMan ? 2 : 1} size={120} borderRadius={60} />
      <Centered style={styles.sign}>
        <Glyph name="arrow-u-left-top" color={STYLES.WHITE} />
      </Centered>
    </View>
  )
}

/** Warns that only one step back is left. */
export function LastBackProfile({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) {
  const {getDico} = useDictionary()
  const [before, number, ...rest] = splitTitleBold(getDico('description_1_back_button', {number: 1}))
  return (
    <BottomModal visible={visible} onDismiss={onDismiss} showClose>
      <Centered style={styles.content}>
        <Picture />
        <TitleText>{getDico('title_1_back_button')}</TitleText>
        <BodyText textAlign="center">
          {before}
          <BodyText color={STYLES.YELLOW_3} fontFamily={STYLES.FONT_WORKSANS_B}>
            {number}
          </BodyText>
          {rest.join('')}
        </BodyText>
      </Centered>
      <BtnGreen onPress={onDismiss}>
        <BtnTextWhite size={16}>{capitalize(getDico('continue'))}</BtnTextWhite>
      </BtnGreen>
    </BottomModal>
  )
}

const styles = StyleSheet.create({
  content: {gap: SPACING.SPACE_12, marginBottom: SPACING.SPACE_24},
  sign: {
    position: 'absolute',
    left: -8,
    bottom: 0,
    width: 48,
    height: 48,
    borderWidth: 3,
    borderRadius: 24,
    borderColor: STYLES.WHITE,
    backgroundColor: STYLES.YELLOW_3,
  },
})
