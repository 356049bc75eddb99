/*
 * Shows a full-screen confirmation with the recipient's picture, a sentence containing the name,
 * and a button. It keeps no state: the parent decides through `visible` when it appears, and the
 * button, the close icon and the modal itself report to the same `onDismiss`, so whatever must
 * follow the confirmation belongs there. `hasNext` changes the button's label and nothing else.
 */
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  Avatar,
  BtnDefault,
  BtnText,
  CloseButton,
  FullScreenModal,
  type Guest,
  Icon,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'

/**
 * Apart from `name`, the picked fields reach `Avatar` through the rest spread, so a field added
 * here is passed on too.
 */
interface SuccessProps extends Pick<Guest, 'name' | 'thumbnail' | 'entity' | 'isHijab'> {
  visible: boolean
  onDismiss: () => void
  /** Closing leads to the next profile. */
  hasNext: boolean
}

/** Confirms that a first message has been sent. */
export function Success({visible, onDismiss, hasNext, name, ...picture}: SuccessProps) {
  const {getDico} = useDictionary()
  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss}>
      <View style={styles.page}>
        <Avatar {...picture} borderRadius={24} />
        <TitleText textAlign="center" style={styles.title}>
          {getDico('your_message_sent_to_x', {name})}
        </TitleText>
        <Icon name="IconSend" width={35} height={35} color={STYLES.PINK_COLOR_1} />
        <BtnDefault onPress={onDismiss} style={styles.button}>
          <BtnText>{getDico(hasNext ? 'view_next_profile' : 'close')}</BtnText>
        </BtnDefault>
      </View>
      <CloseButton onPress={onDismiss} size={20} color={STYLES.BLACK} style={styles.close} />
    </FullScreenModal>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACING.SPACE_32},
  title: {marginTop: SPACING.SPACE_16, marginBottom: SPACING.SPACE_32},
  button: {alignSelf: 'stretch', marginTop: SPACING.SPACE_48},
  close: {position: 'absolute', top: SPACING.SPACE_48, right: SPACING.SPACE_24},
})
