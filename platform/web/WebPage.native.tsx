import {useImperativeHandle, useRef} from 'react'
import {WebView} from 'react-native-webview'
import type {WebPageProps} from './WebPage'

export function WebPage({uri, onLoadEnd, onError, ref}: WebPageProps) {
  const view = useRef<WebView<object>>(null)
  useImperativeHandle(ref, () => ({reload: () => view.current?.reload()}), [])
  // Without a type of its own for further properties, the package's view takes none at all.
  return <WebView<object> ref={view} source={{uri}} originWhitelist={['*']} onLoadEnd={onLoadEnd} onError={onError} />
}
