// biome-ignore lint/style/noRestrictedImports: the one place.
import {type ImageProps, Image as LoadedImage} from 'expo-image'
import {useState} from 'react'
import {useNetworkReturn} from '#/app/hooks/useNetworkReturn'

/** A picture. If it could not be loaded, it is requested again when the network is back. */
export function Image({onError, ...props}: ImageProps) {
  const [tries, setTries] = useState(0)
  const [hasFailed, setFailed] = useState(false)
  useNetworkReturn(() => {
    setFailed(false)
    setTries(tries + 1)
  }, hasFailed)
  return (
    <LoadedImage
      key={tries}
      {...props}
      onError={event => {
        setFailed(true)
        onError?.(event)
      }}
    />
  )
}
