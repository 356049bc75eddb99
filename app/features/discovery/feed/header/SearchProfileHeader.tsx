import {useEffect, useEffectEvent} from 'react'
import {StyleSheet} from 'react-native'
import {usePhotoGate} from '#/app/features/invitations/viewer'
import {useAppSelector, useDictionary, useDispatch, useIsNarrow} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {DefaultHeader, Glyph, Icon, Row, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {clearDeeplinkPushNotification} from '#/core/store/actions/notifications'
import {HeaderButtons} from '../../HeaderButtons'
import {Incognito} from './Incognito'
import {hasBackCredit} from './useBackProfile'

export const HEADER_HEIGHT = 64

/** Fits between the buttons on a narrow phone. */
const SMALL_LOGO = {width: 110, height: 18}

const BACK_REACH = {top: 20, bottom: 20, left: 26, right: 9}
const FILTER_REACH = {top: 20, bottom: 20, left: 9, right: 20}

/** The header over the feed. Without `onBack` it has no back button. */
export function SearchProfileHeader({onBack}: {onBack?: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const withPhoto = usePhotoGate()
  const isIncognito = useAppSelector(state => Boolean(state.monprofil.monprofil.incognitoEnable))
  const backColor = useAppSelector(hasBackCredit) ? STYLES.YELLOW_3 : STYLES.PASTEL_GREEN_2
  const isNarrow = useIsNarrow()
  const openCriteria = withPhoto(() => NavigationService.navigate('SearchFilter'))

  const isLinked = useAppSelector(state => state.deepLinkState.data === 'searchScreen')
  const followLink = useEffectEvent(() => {
    openCriteria()
    dispatch(clearDeeplinkPushNotification())
  })
  useEffect(() => {
    if (isLinked) followLink()
  }, [isLinked])

  const buttons = (
    <Row style={styles.buttons}>
      {onBack && (
        <Touchable
          accessibilityLabel="back-profile"
          accessibilityHint={getDico('back')}
          hitSlop={BACK_REACH}
          onPress={onBack}
        >
          <Glyph name="arrow-u-left-top" color={backColor} />
        </Touchable>
      )}
      <Touchable
        accessibilityLabel="search-filter"
        accessibilityHint={getDico('my_search')}
        hitSlop={FILTER_REACH}
        onPress={openCriteria}
      >
        <Icon name="IconTune" />
      </Touchable>
    </Row>
  )
  return (
    <DefaultHeader
      left={buttons}
      middle={isIncognito ? <Incognito /> : <Icon name="Logo" {...(isNarrow && SMALL_LOGO)} />}
      right={<HeaderButtons />}
      containerStyle={styles.header}
    />
  )
}

const styles = StyleSheet.create({
  header: {position: 'absolute', top: 0, left: 0, right: 0},
  buttons: {gap: SPACING.SPACE_18},
})
