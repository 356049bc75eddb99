/*
 * Lets the member choose up to four origins from a searchable list and then goes on to the
 * location step. The list comes from useNeededList and is arranged by formatOriginData with the
 * member's country; if there are no rows, MissingList stands in for them.
 */
import {useMemo} from 'react'
import {formatOriginData, isGiven, VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useNeededList} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {CheckList, type Choice, MissingList} from '#/app/ui/kit/uiKit'
import {device} from '#/platform/device'
import {useAnswer} from '../signupForm'
import {SignUpStep} from './SignUpStep'

/**
 * Used for both the subtitle and the list, so the text can't differ from the limit.
 */
const MOST_ORIGINS = 4

export function OriginForm({navigation}: ScreenProps<'OriginForm'>) {
  const {getDico} = useDictionary()
  const origin = useAnswer<Choice>('origin')
  const {data} = useNeededList('origins')
  // An empty code in the profile also falls back to the phone's first locale. Without any locale
  // it stays undefined.
  const countryCode = useAppSelector(state => state.monprofil.monprofil.countryCode) || device.locales()[0]?.countryCode
  // Rebuilt only when the list or the country changes, not at each tick of a box.
  const rows = useMemo(
    () => formatOriginData(data, {countryCode, ignoreIds: [VALUE_NO_MATTER_ORIGIN], section: true}),
    [data, countryCode],
  )

  // The list allows every choice to be removed, so the button is disabled until an origin is
  // given.
  return (
    <SignUpStep
      step="OriginForm"
      title="my_origins_are"
      subTitle={getDico('choose_up_to', {number: MOST_ORIGINS})}
      button={{onPress: () => navigation.navigate('FromForm'), disabled: !isGiven(origin.value)}}
    >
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
        whenEmpty={<MissingList kind="origins" />}
      />
    </SignUpStep>
  )
}
