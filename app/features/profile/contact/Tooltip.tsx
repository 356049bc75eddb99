import {type ReactNode, useEffect, useRef, useState} from 'react'
import {type LayoutRectangle, StyleSheet, View} from 'react-native'
import {ModalLayer, measureOnScreen, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {display} from '#/platform/display'

interface TooltipProps {
  visible?: boolean
  /** Called for any touch outside the bubble, including one on the button. */
  onClose?: () => void
  content: ReactNode
  /** Shown in place of the button while the tooltip is open. By default the button itself. */
  highlight?: ReactNode
  /** How far the highlight extends above the button. */
  overhang?: number
  /** Shows the bubble below the button, for a button at the top of the screen. */
  isBelow?: boolean
  children: ReactNode
}

const TIP = 14

/** The style of the white bubble behind an explanation. */
export const BUBBLE = {padding: SPACING.SPACE_16, borderRadius: 34, backgroundColor: STYLES.WHITE} as const

/** A bubble that explains a button, while the rest of the screen is dimmed. */
export function Tooltip({visible = false, onClose, content, highlight, overhang = 0, isBelow, children}: TooltipProps) {
  const anchor = useRef<View>(null)
  const [place, setPlace] = useState<LayoutRectangle>()
  const measure = useRef(() => measureOnScreen(anchor.current, setPlace))
  useEffect(() => {
    if (visible) measure.current()
  }, [visible])

  const edge = isBelow
    ? {top: place && place.y + place.height + SPACING.SPACE_8}
    : {bottom: place && display.window().height - place.y + overhang + SPACING.SPACE_8}
  return (
    <View ref={anchor} collapsable={false}>
      <View style={visible && styles.replaced}>{children}</View>
      <ModalLayer
        visible={visible}
        onDismiss={onClose}
        onBackdropPress={onClose}
        // Measured again, because the screen may still have been moving before.
        onModalShow={measure.current}
        animationIn="fadeIn"
        animationOut="fadeOut"
        backdropOpacity={0.4}
      >
        <View pointerEvents="box-none" style={styles.layer}>
          {place && (
            <>
              <View aria-hidden pointerEvents="none" style={[styles.placed, {left: place.x, top: place.y}]}>
                <View style={{width: place.width, height: place.height}}>{highlight ?? children}</View>
              </View>
              <View style={[styles.tip, {left: place.x + (place.width - TIP) / 2}, edge]} />
            </>
          )}
          <View style={[styles.bubble, edge]}>{content}</View>
        </View>
      </ModalLayer>
    </View>
  )
}

const styles = StyleSheet.create({
  // Creates a separate layer. Otherwise Chromium paints the backdrop twice below the bubble and the star.
  layer: {...StyleSheet.absoluteFill, backfaceVisibility: 'hidden'},
  replaced: {opacity: 0},
  placed: {position: 'absolute'},
  tip: {position: 'absolute', width: TIP, height: TIP, backgroundColor: STYLES.WHITE, transform: [{rotate: '45deg'}]},
  bubble: {
    position: 'absolute',
    left: SPACING.SPACE_16,
    right: SPACING.SPACE_16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    marginVertical: TIP / 2,
    ...BUBBLE,
    paddingRight: SPACING.SPACE_32,
  },
})
