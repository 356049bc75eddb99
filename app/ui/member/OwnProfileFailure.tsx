import type {StyleProp, ViewStyle} from 'react-native'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {FailedLine} from '#/app/ui/kit/uiKit'
import {getMyProfile} from '#/core/store/actions/myProfile'

/** An error with a button to try again, for screens that hide rows while the member's own profile is missing. */
export function OwnProfileFailure({style}: {style?: StyleProp<ViewStyle>}) {
  const dispatch = useDispatch()
  const uuid = useAppSelector(state => Number(state.sharedInfo.uuid))
  const isMissing = useAppSelector(({monprofil}) => !monprofil.monprofil.uuid && !monprofil.isFetching)
  return uuid && isMissing ? <FailedLine onRetry={() => dispatch(getMyProfile(uuid))} style={style} /> : null
}
