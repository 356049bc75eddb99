/*
 * Lays out a dialog with a close button, an optional picture, a title, the caller's content and
 * one button at the bottom. It keeps no state: the caller decides through `visible` whether it is
 * shown, and has to change that in `onDismiss`.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, type TextKey} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {ButtonLoading, CenterModal, CloseButton, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'

interface ExplanationCardProps {
  visible: boolean
  onDismiss: () => void
  picture?: ReactNode
  title: string
  /** Replaces the button "I understand". */
  action?: {title: TextKey; onPress: () => void}
  children: ReactNode
}

/** A dialog that explains a rule of the profile. */
export function ExplanationCard({visible, onDismiss, picture, title, action, children}: ExplanationCardProps) {
  const {getDico} = useDictionary()
  // With an `action`, the button runs only its `onPress` and not `onDismiss`, so the caller has to
  // hide the card there if it should close.
  return (
    <CenterModal visible={visible} onDismiss={onDismiss} backdropColor="rgba(0,0,0,0.3)">
      <View style={styles.card}>
        <CloseButton size={24} color={STYLES.PASTEL_GREEN_2} onPress={onDismiss} style={styles.close} />
        {picture && <View style={styles.picture}>{picture}</View>}
        <TitleText role="heading" textAlign="center">
          {title}
        </TitleText>
        {children}
        <ButtonLoading
          textButton={capitalize(getDico(action?.title ?? 'i_understand'))}
          textTransform="none"
          onPress={action?.onPress ?? onDismiss}
        />
      </View>
    </CenterModal>
  )
}

/**
 * The negative margin under the close button takes back part of the gap between the card's
 * children.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    gap: SPACING.SPACE_16,
    padding: SPACING.SPACE_24,
    borderRadius: 24,
    backgroundColor: STYLES.WHITE,
  },
  close: {alignSelf: 'flex-end', marginBottom: -SPACING.SPACE_12},
  picture: {alignItems: 'center'},
})
