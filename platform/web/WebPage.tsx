import {type Ref, useImperativeHandle, useState} from 'react'

export interface WebPageProps {
  uri: string
  /** The page has loaded, or has failed to. */
  onLoadEnd: () => void
  /** Phones only: a browser doesn't report whether a foreign page has failed, and shows its own notice. */
  onError: () => void
  ref?: Ref<{reload(): void}>
}

/** A web page inside the app, as large as its parent. */
export function WebPage({uri, onLoadEnd, ref}: WebPageProps) {
  // The frame of a foreign page can't be reloaded, only replaced.
  const [loads, setLoads] = useState(0)
  useImperativeHandle(ref, () => ({reload: () => setLoads(count => count + 1)}), [])
  return (
    <iframe
      key={loads}
      title={uri}
      src={uri}
      sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
      onLoad={onLoadEnd}
      style={{flex: 1, border: 0}}
    />
  )
}
