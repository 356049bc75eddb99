/*
 * Shows a group of option rows with a separate cancel button beneath, at the bottom of a
 * `ModalLayer`. Cancel, a tap beside the sheet and the back button all lead to `onDismiss`. A tap
 * on an option calls only its `onAction`, so closing the sheet afterwards is up to that action.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import type {Translate} from '#/app/i18n/getDico'
import {Touchable} from '../primitives/Touchable'
import {BtnText, P} from '../primitives/textStyles'
import {ModalLayer, type ModalLayerProps} from './ModalLayer'
import {colourOf, type ModalOption} from './options'

interface BottomOptionsModalProps
  extends Pick<ModalLayerProps, 'visible' | 'onDismiss' | 'onModalHide' | 'backdropOpacity' | 'hideOnbackground'> {
  /**
   * Labels serve as React keys, so no two options may share one.
   */
  options: ModalOption[]
  getDico: Translate
}

/** A sheet with a group of options, and a cancel button apart from them. Without options it isn't shown. */
export function BottomOptionsModal({options, getDico, ...layer}: BottomOptionsModalProps) {
  const {bottom} = useSafeAreaInsets()
  // Emptying the list while the sheet is open unmounts the layer at once, without its slide out.
  // Keep the options until `onModalHide` if the animation matters.
  if (!options.length) return null
  return (
    <ModalLayer {...layer} onBackdropPress={layer.onDismiss} style={[styles.layer, {marginBottom: 10 + bottom}]}>
      <View style={styles.group}>
        {options.map((option, index) => (
          <Touchable
            key={option.label}
            onPress={option.onAction}
            disabled={option.disabled}
            style={[styles.row, index > 0 && styles.line]}
          >
            {option.iconComponent && <View style={styles.icon}>{option.iconComponent}</View>}
            <P style={[{color: colourOf(option)}, option.iconComponent ? styles.labelShare : null]}>{option.label}</P>
          </Touchable>
        ))}
      </View>
      <Touchable onPress={layer.onDismiss} style={[styles.group, styles.row, styles.cancel]}>
        <BtnText style={styles.cancelText}>{getDico('cancel')}</BtnText>
      </Touchable>
    </ModalLayer>
  )
}

/**
 * An icon and its label share the row 1 to 3, after the icon's margin, so labels start at the same
 * place in rows that have icons. `overflow` clips the rows to the group's rounded corners.
 */
const styles = StyleSheet.create({
  layer: {justifyContent: 'flex-end', marginHorizontal: 10},
  group: {borderRadius: 10, backgroundColor: STYLES.WHITE, overflow: 'hidden'},
  row: {flexDirection: 'row', height: 55, width: '100%', alignItems: 'center', justifyContent: 'center'},
  line: {borderTopWidth: 1, borderTopColor: STYLES.BORDER_GRAY},
  icon: {flex: 1, alignItems: 'flex-end', marginRight: widthPercentageToDP(4)},
  labelShare: {flex: 3},
  cancel: {marginTop: 10},
  cancelText: {fontSize: 16, color: STYLES.BLUE},
})
