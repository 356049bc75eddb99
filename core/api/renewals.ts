let underWay: Promise<void> | undefined

/** The renewal that is being made, by the effects. The requests, which lie below them, can only ask for one and wait. */
export const renewalUnderWay = () => underWay

/** Says that a renewal has begun, and gives the way to say that it has ended, however it went. */
export function beginRenewal() {
  let end = () => {}
  const renewal = new Promise<void>(resolve => {
    end = resolve
  })
  underWay = renewal
  return () => {
    if (underWay === renewal) underWay = undefined
    end()
  }
}
