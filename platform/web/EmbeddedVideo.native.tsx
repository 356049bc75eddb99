/*
 * Shows the video in a web view, through a small page whose frame fills it.
 */
import {WebView} from 'react-native-webview'
import type {EmbeddedVideoProps} from './EmbeddedVideo'

/**
 * The id is encoded, so that a double quote, slash or question mark in it can't alter the address.
 */
const pageOf = (id: string) => `<meta name="viewport" content="width=device-width, initial-scale=1">
<iframe src="https://www.youtube-nocookie.com/embed/${encodeURIComponent(id)}?rel=0&playsinline=1"
  allow="encrypted-media; fullscreen" style="position: fixed; inset: 0; width: 100%; height: 100%; border: 0"></iframe>`

export const EmbeddedVideo = ({id, title, site}: EmbeddedVideoProps) => (
  <WebView
    accessibilityLabel={title}
    source={{html: pageOf(id), baseUrl: site}}
    scrollEnabled={false}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
  />
)
