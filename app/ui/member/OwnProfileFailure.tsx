import type {StyleProp, ViewStyle} from 'react-native'
import {useAppSelector, useDispatch} from '#/app/config/appHooks'
import {FailedLine} from '#/app/ui/kit/uiKit'
import {getMyProfile} from '#/core/store/actions/myProfile'

/** For a screen that leaves out rows without the member's own profile: says so when that did not come. */
export function OwnProfileFailure({style}: {style?: StyleProp<ViewStyle>}) {
  const dispatch = useDispatch()
  const uuid = useAppSelector(state => Number(state.sharedInfo.uuid))
  const isMissing = useAppSelector(({monprofil}) => !monprofil.monprofil.uuid && !monprofil.isFetching)
  return uuid && isMissing ? <FailedLine onRetry={() => dispatch(getMyProfile(uuid))} style={style} /> : null
}
