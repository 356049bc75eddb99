import {appState} from './appState'

/** Resolves when the app is next in front, with nothing of the system over it. */
export const nextActive = () =>
  new Promise<void>(resolve => {
    const stop = appState.onChange(state => {
      if (state !== 'active') return
      stop()
      resolve()
    })
  })
