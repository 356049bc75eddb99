/*
 * Shows a help page with a restart button in place of children whose rendering has thrown. React
 * takes the new state from `getDerivedStateFromError`, then calls `componentDidCatch`, which
 * reports the error and informs the owner. `hasFailed` is not set back, so the page stays until
 * the app restarts or this component is mounted anew.
 */
import {Component, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING} from '#/app/config/theme'
import {getDico} from '#/app/i18n/getDico'
import {ButtonLoading} from '#/app/ui/kit/buttons/ButtonLoading'
import {HelpHeader} from '#/app/ui/kit/headers/HelpHeader'
import {PrimaryText} from '#/app/ui/kit/primitives/textStyles'
import {appControl} from '#/platform/appControl'
import {crashReporter} from '#/platform/vendors/crashReporter'

/** Catches errors of a screen's rendering, which would leave the member with an empty page. */
export class Rescue extends Component<{children: ReactNode; onFail: () => void}, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  /**
   * React calls this for errors in rendering and in effects below, but not for those in event
   * handlers or promises.
   */
  static getDerivedStateFromError = () => ({hasFailed: true})

  override componentDidCatch(fault: Error) {
    // The key is set before the record, so that the stack is there when the error is reported.
    crashReporter.setKey('stack', fault.stack ?? '')
    crashReporter.record(`Not drawn: ${fault.message}`)
    this.props.onFail()
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children
    return (
      <HelpHeader>
        <View style={styles.page}>
          <PrimaryText lineHeight={24} textAlign="center">
            {getDico('server_fatal_error')}
          </PrimaryText>
          <ButtonLoading textButton={getDico('re_check')} textTransform="none" onPress={appControl.restart} />
        </View>
      </HelpHeader>
    )
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, justifyContent: 'center', gap: SPACING.SPACE_32, padding: SPACING.SPACE_32},
})
