import {listeners} from '../listeners'
import type {LocalFile} from '../photos/pictures'
import {turns} from '../turns'
import type {Recorder} from './recorder'

/** One recording that is under way. */
export interface Take {
  positionMs(): number
  /** Closes the microphone, also when it rejects. */
  finish(): Promise<LocalFile>
}

const PROGRESS_MS = 500

/** The rules of the recorder, the same over every microphone. */
export function recorderOf(begin: () => Promise<Take>): Recorder {
  const inTurn = turns()
  const reports = listeners<[{positionMs: number}]>()
  let running: {take: Take; timer: ReturnType<typeof setInterval>} | undefined

  return {
    start: () =>
      inTurn(async () => {
        if (running) throw new Error('A recording runs already')
        const take = await begin()
        running = {take, timer: setInterval(() => reports.tell({positionMs: take.positionMs()}), PROGRESS_MS)}
      }),
    stop: () =>
      inTurn(async () => {
        if (!running) return undefined
        const {take, timer} = running
        running = undefined
        clearInterval(timer)
        const durationMs = take.positionMs()
        return {...(await take.finish()), durationMs}
      }),
    onProgress: reports.add,
  }
}
