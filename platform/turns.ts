/** A queue of tasks. Each begins when the one before it has ended, whether that succeeded or failed. */
export function turns() {
  let last: Promise<unknown> = Promise.resolve()
  return <T>(task: () => Promise<T>): Promise<T> => {
    const turn = last.then(task)
    last = turn.catch(() => {})
    return turn
  }
}
