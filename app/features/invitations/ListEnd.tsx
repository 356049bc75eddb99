import {StyleSheet} from 'react-native'
import {Centered, FailedState, LoadingMaterialIndicator, SPACING, STYLES} from '#/app/ui/kit/uiKit'

/** Shown below the rows of a list while the next page is loading or when it has failed. */
export function ListEnd({
  isLoading,
  hasFailed,
  onRetry,
}: {
  isLoading: boolean
  hasFailed: boolean
  onRetry: () => void
}) {
  if (hasFailed) return <FailedState onRetry={onRetry} />
  if (!isLoading) return null
  return (
    <Centered style={styles.loading}>
      <LoadingMaterialIndicator size={16} color={STYLES.PASTEL_GREEN_1} />
    </Centered>
  )
}

const styles = StyleSheet.create({loading: {padding: SPACING.SPACE_24}})
