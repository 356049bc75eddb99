import {useState} from 'react'
import {useAppStore, useTimer} from '#/app/hooks/appHooks'
import {GIF_LIMIT} from '#/core/config/constants'
import {getGifList} from '#/core/store/actions/gifs'

/** In milliseconds after the last key. */
const SEARCH_DELAY = 1000

/** The composer's GIF mode: the search text and the selected GIF. */
export function useGifPicker(onTyping: (isTyping: boolean) => void) {
  const {dispatch, getState} = useAppStore()
  const [gifMode, setGifMode] = useState(false)
  const [gifSearch, setGifSearch] = useState('')
  const [selectedGif, setSelectedGif] = useState('')
  const gifSearchTimer = useTimer()

  return {
    gifMode,
    gifSearch,
    selectedGif,
    open() {
      dispatch(getGifList(GIF_LIMIT, 0))
      setGifMode(true)
    },
    close() {
      gifSearchTimer.stop()
      setGifMode(false)
      setGifSearch('')
      setSelectedGif('')
      onTyping(false)
    },
    search(text: string) {
      setGifSearch(text)
      gifSearchTimer.start(SEARCH_DELAY, () => {
        dispatch(getGifList(GIF_LIMIT, 0, text))
        setSelectedGif('')
      })
    },
    select(id: string) {
      setSelectedGif(id)
      onTyping(true)
    },
    /** Loads the next page of the search that is shown, even if the member has typed something else since. */
    loadMore() {
      const {isFetching, limit, offset, search} = getState().gifs
      if (!isFetching) dispatch(getGifList(limit, offset, search))
    },
  }
}
