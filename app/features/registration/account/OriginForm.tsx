import {useEffect, useMemo} from 'react'
import {useAppSelector, useAppStore, useDictionary} from '#/app/config/appHooks'
import {formatOriginData, needList, VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from '#/app/config/appUtils'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {CheckList, type Choice, FailedState, SimpleRowsHolder} from '#/app/ui/kit/uiKit'
import {getOriginsList} from '#/core/store/actions/reference'
import {device} from '#/platform/device'
import {isGiven, useAnswer} from '../signupForm'
import {SignUpStep} from './SignUpStep'

const MOST_ORIGINS = 4

export function OriginForm({navigation}: ScreenProps<'OriginForm'>) {
  const store = useAppStore()
  const {getDico} = useDictionary()
  const origin = useAnswer<Choice>('origin')
  const {data, isFetching} = useAppSelector(state => state.origins)
  const countryCode = useAppSelector(state => state.monprofil.monprofil.countryCode) || device.locales()[0]?.countryCode
  const rows = useMemo(
    () => formatOriginData(data, {countryCode, ignoreIds: [VALUE_NO_MATTER_ORIGIN], section: true}),
    [data, countryCode],
  )

  useEffect(() => needList(store, 'origins'), [store])

  return (
    <SignUpStep
      step="OriginForm"
      title="my_origins_are"
      subTitle={getDico('choose_up_to', {number: MOST_ORIGINS})}
      button={{onPress: () => navigation.navigate('FromForm'), disabled: !isGiven(origin.value)}}
    >
      {rows.length ? (
        <CheckList
          data={rows}
          value={origin.value}
          onChange={origin.onChange}
          multiple
          allowEmpty
          maxChoice={MOST_ORIGINS}
          forceChangeValue={VALUE_KEEP_ON_MYSELF_ORIGIN}
          canSearch
          placeholderSearch={getDico('search_country')}
          isShowSelected
          isFlagItem
          textHighlight={getDico('most_popular_origins')}
        />
      ) : isFetching ? (
        <SimpleRowsHolder />
      ) : (
        <FailedState onRetry={() => store.dispatch(getOriginsList())} />
      )}
    </SignUpStep>
  )
}
