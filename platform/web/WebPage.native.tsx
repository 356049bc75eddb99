import {useImperativeHandle, useRef} from 'react'
import {WebView} from 'react-native-webview'
import type {WebPageProps} from './WebPage'

export function WebPage({uri, onLoadEnd, onError, ref}: WebPageProps) {
  const view = useRef<WebView>(null)
  useImperativeHandle(ref, () => ({reload: () => view.current?.reload()}), [])
  return <WebView ref={view} source={{uri}} originWhitelist={['*']} onLoadEnd={onLoadEnd} onError={onError} />
}
