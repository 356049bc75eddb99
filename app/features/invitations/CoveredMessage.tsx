/*
 * Covers a message with a blurred container and lays an icon with the words "read_message" over
 * it. The component has no press handler.
 */
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {BlurContainer, BtnText, Icon, Row, SPACING, STYLES} from '#/app/ui/kit/uiKit'

/**
 * In characters. A message of 250 is passed to the blurred container as its first 100, a shorter
 * one as it is.
 */
const LONGEST = 100

/** Shown in place of an invitation's message to members without a membership. */
export function CoveredMessage({message, style}: {message: string; style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  return (
    <BlurContainer text={message.slice(0, LONGEST)} containerStyle={[styles.cover, style]}>
      <Row style={styles.reason}>
        <Icon name="IconEyeOff" width={18} height={18} color={STYLES.PASTEL_GREEN_2} />
        <BtnText>{getDico('read_message')}</BtnText>
      </Row>
    </BlurContainer>
  )
}

const styles = StyleSheet.create({cover: {minHeight: 40}, reason: {gap: SPACING.SPACE_8}})
