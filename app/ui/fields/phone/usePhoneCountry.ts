import {useEffect, useState} from 'react'
import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/hooks/store'
import {useNeededList} from '#/app/hooks/useNeededList'
import type {Country} from '#/core/model/reference'
import {getCountryCode} from '#/core/store/actions/reference'

const FALLBACK = 'FR'

/**
 * The country of a phone number: the chosen one, or else that of the number filled in, that of the network address, or
 * France.
 */
export function usePhoneCountry(filledIn?: string) {
  const dispatch = useDispatch()
  const {data: countries} = useNeededList('countries')
  const address = useAppSelector(state => state.countryCodeFromIP)
  const [chosen, setChosen] = useState<string>()

  const isUnasked = !address.data?.countryCode && !address.isFetching && !address.error
  useEffect(() => {
    if (isUnasked) dispatch(getCountryCode())
  }, [dispatch, isUnasked])

  const find = (code?: string) => countries.find(({id}) => id === code)
  const here = find(address.data?.countryCode)
  const isLocated = Boolean(address.data?.countryCode || address.error)
  return {
    country: find(chosen) ?? find(filledIn) ?? here ?? (isLocated ? find(FALLBACK) : undefined),
    here,
    select: (country?: Country) => country?.id && setChosen(country.id),
  }
}
