import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {ButtonLoading} from '../buttons/ButtonLoading'
import {LoadingMaterialIndicator} from '../buttons/LoadingMaterialIndicator'
import {PrimaryText} from '../primitives/textStyles'

/** Stands where a page will be: a spinner while it is on its way, and another try when it didn't come. */
export function Awaited({hasFailed, onRetry}: {hasFailed: boolean; onRetry: () => void}) {
  const {getDico} = useDictionary()
  return (
    <View style={styles.page}>
      {hasFailed ? (
        <>
          <PrimaryText role="alert" lineHeight={24} textAlign="center">
            {getDico('error_try_again')}
          </PrimaryText>
          <ButtonLoading textButton={getDico('re_check')} textTransform="none" onPress={onRetry} />
        </>
      ) : (
        <View style={styles.spinner}>
          <LoadingMaterialIndicator size={32} color={STYLES.PASTEL_GREEN_1} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, justifyContent: 'center', gap: SPACING.SPACE_24, padding: SPACING.SPACE_32},
  spinner: {alignSelf: 'center'},
})
