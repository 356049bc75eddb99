import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {LoadingMaterialIndicator} from '../buttons/LoadingMaterialIndicator'
import {FailedState} from './PageState'

/** Shown until a page has loaded: a spinner, or a button to try again if it failed. */
export const Awaited = ({hasFailed, onRetry}: {hasFailed: boolean; onRetry: () => void}) =>
  hasFailed ? (
    <FailedState onRetry={onRetry} />
  ) : (
    <View style={styles.page}>
      <LoadingMaterialIndicator size={32} color={STYLES.PASTEL_GREEN_1} />
    </View>
  )

const styles = StyleSheet.create({page: {flex: 1, alignItems: 'center', justifyContent: 'center'}})
