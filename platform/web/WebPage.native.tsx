import {useImperativeHandle, useRef} from 'react'
import {WebView} from 'react-native-webview'
import {links} from './links'
import type {WebPageProps} from './WebPage'

/** The view can't show these, and would call the whole page a failure. */
const OTHER_APPS = /^(mailto|tel|sms):/i

function staysInPage({url}: {url: string}) {
  if (!OTHER_APPS.test(url)) return true
  links.open(url).catch(() => {}) // No app on this phone takes it.
  return false
}

export function WebPage({uri, onLoadEnd, onError, ref}: WebPageProps) {
  const view = useRef<WebView<object>>(null)
  useImperativeHandle(ref, () => ({reload: () => view.current?.reload()}), [])
  // Without a type of its own for further properties, the package's view takes none at all.
  return (
    <WebView<object>
      ref={view}
      source={{uri}}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={staysInPage}
      onLoadEnd={onLoadEnd}
      onError={onError}
    />
  )
}
