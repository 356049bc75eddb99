import {useState} from 'react'
import {useAppStore, useTimer} from '#/app/config/appHooks'
import {GIF_LIMIT} from '#/core/config/constants'
import {getGifList} from '#/core/store/actions/gifs'

/** In milliseconds, after the last key. */
const SEARCH_DELAY = 1000

/** The composer's GIF mode: what is searched for, and which GIF is chosen. */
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
    /** Of the search that the strip shows, whatever has been typed since. */
    loadMore() {
      const {isFetching, limit, offset, search} = getState().gifs
      if (!isFetching) dispatch(getGifList(limit, offset, search))
    },
  }
}
