import {Component, type ReactNode} from 'react'
import {crashReporter} from '#/platform/vendors/crashReporter'

interface RescueProps {
  /** What the children show. When it changes, they are tried again. */
  of?: unknown
  /** Drawn in place of children that failed. By default nothing is drawn. */
  otherwise?: (retry: () => void) => ReactNode
  onFail?: () => void
  children: ReactNode
}

/** Keeps an error of drawing where it happens, and reports it. Without this it would end the whole app. */
export class Rescue extends Component<RescueProps, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  static getDerivedStateFromError = () => ({hasFailed: true})

  override componentDidCatch(fault: unknown) {
    const {message, stack = ''} = fault instanceof Error ? fault : new Error(String(fault))
    crashReporter.setKey('stack', stack)
    crashReporter.record(`Not drawn: ${message}`)
    this.props.onFail?.()
  }

  override componentDidUpdate({of}: RescueProps) {
    if (this.state.hasFailed && of !== this.props.of) this.retry()
  }

  retry = () => this.setState({hasFailed: false})

  override render() {
    return this.state.hasFailed ? this.props.otherwise?.(this.retry) : this.props.children
  }
}
