/*
 * Shows a web page in a full-screen modal, under a bar with a back button, the page's host and a
 * reload button. The state begins as 'loading'; the end of a load makes it 'shown', an error
 * 'failed'. A failure unmounts the page, and a retry returns to 'loading', which mounts a new one.
 * Until the page is shown, the waiting or failure view covers it.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {WebPage} from '#/platform/web/WebPage'
import {Awaited} from '../layouts/Awaited'
import {Back} from '../primitives/Back'
import {Glyph} from '../primitives/Glyph'
import {Touchable} from '../primitives/Touchable'
import {StyledText} from '../primitives/textStyles'
import {FullScreenModal} from './FullScreenModal'

interface WebviewModalProps {
  visible: boolean
  onDismiss: () => void
  uri: string
}

const hostOf = (uri: string) => /:\/\/(?:www\d?\.)?(.[^/:]+)/i.exec(uri)?.[1] ?? ''

/** A web page inside the app, for places where the in-app browser can't open: over another modal. */
export const WebviewModal = ({visible, onDismiss, uri}: WebviewModalProps) => (
  <FullScreenModal visible={visible} onDismiss={onDismiss}>
    <BarAndPage key={uri} uri={uri} onDismiss={onDismiss} />
  </FullScreenModal>
)

/**
 * Keyed by `uri` in the modal, so another address starts with a fresh page and state.
 */
function BarAndPage({uri, onDismiss}: Omit<WebviewModalProps, 'visible'>) {
  const {top, bottom} = useSafeAreaInsets()
  const page = useRef<{reload(): void}>(null)
  // The end of a load counts only while 'loading', so one that follows an error can't turn
  // 'failed' into 'shown'. Reloading a page that is shown leaves the state alone, so nothing
  // covers it meanwhile.
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading')
  // A web view whose first page failed has nothing to reload, so it is created anew.
  const reload = () => (state === 'failed' ? setState('loading') : page.current?.reload())

  // An inset of 0 is replaced too, by 16 above and 8 below.
  return (
    <View style={[styles.frame, {paddingTop: top || 16, paddingBottom: bottom || 8}]}>
      <View style={styles.bar}>
        <Back onPress={onDismiss} style={styles.back} />
        <StyledText numberOfLines={1} textAlign="center" color={STYLES.PASTEL_GREEN_9} style={styles.host}>
          {hostOf(uri)}
        </StyledText>
        <Touchable onPress={reload} hitSlop={20} accessibilityLabel="reload">
          <Glyph name="reload" />
        </Touchable>
      </View>
      <View style={styles.page}>
        {state !== 'failed' && (
          <WebPage
            ref={page}
            uri={uri}
            onLoadEnd={() => setState(now => (now === 'loading' ? 'shown' : now))}
            onError={() => setState('failed')}
          />
        )}
        {state !== 'shown' && (
          <View style={[StyleSheet.absoluteFill, styles.page]}>
            <Awaited hasFailed={state === 'failed'} onRetry={reload} />
          </View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_1},
  bar: {flexDirection: 'row', alignItems: 'center', height: 48, paddingHorizontal: SPACING.SPACE_24},
  back: {width: 24},
  host: {flex: 1, marginHorizontal: SPACING.SPACE_24},
  page: {flex: 1, backgroundColor: STYLES.WHITE},
})
