import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {LoadingMaterialIndicator} from '../buttons/LoadingMaterialIndicator'
import {FailedState} from './PageState'

/** Stands where a page will be: a spinner while it is on its way, and another try when it didn't come. */
export const Awaited = ({hasFailed, onRetry}: {hasFailed: boolean; onRetry: () => void}) =>
  hasFailed ? (
    <FailedState onRetry={onRetry} />
  ) : (
    <View style={styles.page}>
      <LoadingMaterialIndicator size={32} color={STYLES.PASTEL_GREEN_1} />
    </View>
  )

const styles = StyleSheet.create({page: {flex: 1, alignItems: 'center', justifyContent: 'center'}})
