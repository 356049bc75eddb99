/*
 * Lets the member choose a town through a sequence of pages in a modal, opened from a row that
 * shows the current one. `usePlaceSearch` holds the step, the inputs and the moves between pages,
 * while `PlaceSearch` only draws the page for the current step. A found town comes back through
 * `onFound`: its id goes into the form field, its name to the caller, and the modal closes.
 */
import {type ReactNode, useState} from 'react'
import type {TextKey} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  CountryList,
  DisplayMessageModal,
  type FieldBinding,
  FilterListItem,
  FilterModal,
  LocationExplanation,
  PlaceList,
  PlaceWays,
  Step,
  ZipcodeInput,
} from '#/app/ui/kit/uiKit'
import {type LocationStep, usePlaceSearch} from './usePlaceSearch'

/**
 * The record type requires an entry for each step, so a new `LocationStep` does not compile until
 * it has a title here.
 */
const TITLES: Record<LocationStep, [title: TextKey, subTitle?: TextKey]> = {
  location: ['i_live_in'],
  country: ['my_country', 'single_choice'],
  region: ['my_region', 'single_choice'],
  zipcode: ['my_postal_code', 'add_your_postal_code'],
  city: ['i_live_in', 'single_choice'],
}

interface Town {
  id: number
  name: string
}

/**
 * The explanation is not a step of its own but a second view of `location`. It therefore has its
 * own key, which makes React mount a new `Step` for it, just as it does when the step changes.
 */
function PlaceSearch({onFound, onLeave}: {onFound: (city: Town) => void; onLeave: () => void}) {
  const {getDico} = useDictionary()
  // `way` gathers the rest of the hook's result: the moves and the state of the button.
  const {step, inputs, isExplaining, ...way} = usePlaceSearch(onFound, onLeave)
  const [title, subTitle] = TITLES[step]
  return (
    <Step
      key={isExplaining ? 'explanation' : step}
      titleScreen="Address"
      title={isExplaining ? undefined : getDico(title)}
      subTitle={subTitle && getDico(subTitle)}
      onBack={way.back}
      enableScrollView={step === 'location' || step === 'zipcode'}
      buttons={[
        {
          type: 'primary',
          title: step === 'city' ? 'to_register' : 'continue',
          disabled: !way.isReady,
          loading: way.isLoading,
          onPress: way.next,
        },
      ]}
    >
      {step === 'location' &&
        (isExplaining ? <LocationExplanation /> : <PlaceWays onSearch={way.search} onLocate={way.locate} />)}
      {step === 'country' && <CountryList input={inputs.country} search="find_an_address" />}
      {step === 'region' && <PlaceList kind="regions" input={inputs.region} />}
      {step === 'zipcode' && <ZipcodeInput input={inputs.zipcode} onSubmit={way.next} />}
      {step === 'city' && <PlaceList kind="cities" input={inputs.city} search="find_an_address" />}
    </Step>
  )
}

/**
 * The field holds just the id, so the name to show has to come in separately as `valueText`.
 */
interface ListLocationModalProps extends FieldBinding<number | string> {
  label: string
  /** The name of the town whose id is in the field. */
  valueText?: string
  /** Called with the name of the chosen town. The field gets its id. */
  onNamed: (name: string) => void
  renderLeftFilterItem?: ReactNode
}

/** The row of the member's town, and the pages for choosing another one. Each opening starts from the beginning. */
export function ListLocationModal({input, label, valueText, onNamed, renderLeftFilterItem}: ListLocationModalProps) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)

  // Passes on both halves of the town. Without `onNamed` the row would go on showing the previous
  // name, although the field already has the new id.
  function choose(city: Town) {
    input.onChange(city.id)
    onNamed(city.name)
    close()
  }

  return (
    <>
      <FilterListItem
        label={label}
        value={valueText}
        onTouch={() => setOpen(true)}
        renderLeftFilterItem={renderLeftFilterItem}
      />
      <FilterModal visible={isOpen} isHiddenBack avoidKeyboard renderOtherChildren={() => <DisplayMessageModal />}>
        <PlaceSearch onFound={choose} onLeave={close} />
      </FilterModal>
    </>
  )
}
