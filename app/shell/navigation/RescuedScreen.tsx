import {useIsFocused, useNavigation} from '@react-navigation/native'
import {type ReactNode, useEffect, useEffectEvent} from 'react'
import {queryClient} from '#/app/config/queryClient'
import {usePrevious} from '#/app/hooks/usePrevious'
import {Rescue} from '#/app/ui/kit/layouts/Rescue'
import {FailedPage} from './FailedPage'

function FailedScreen({retry}: {retry: () => void}) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const wasFocused = usePrevious(isFocused)

  const tryAgain = useEffectEvent(() => {
    // The screen may have failed because of an answer that it would find here again.
    queryClient.removeQueries({type: 'inactive'})
    retry()
  })
  const hasReturned = isFocused && wasFocused === false
  useEffect(() => {
    if (hasReturned) tryAgain()
  }, [hasReturned])

  const isOpenedOver = (navigation.getState()?.index ?? 0) > 0
  return <FailedPage onRetry={tryAgain} goBack={isOpenedOver ? navigation.goBack : undefined} />
}

/** A screen that can't be drawn says so, while the rest of the app stays. Each visit tries it again. */
export const RescuedScreen = ({children}: {children: ReactNode}) => (
  <Rescue otherwise={retry => <FailedScreen retry={retry} />}>{children}</Rescue>
)
