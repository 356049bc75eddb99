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

/** Resolves once the app is in front, immediately if it is there already. */
export async function whenActive() {
  if (appState.current() !== 'active') await nextActive()
}
