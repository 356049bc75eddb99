import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {normalize} from '#/app/config/helpers/text/texts'
import {useDebounce} from '#/app/config/hooks/useDebounce'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {TextInput} from '../text/TextInput'
import {distinct, type PickerOption} from './options'

const PAUSE = 500
/** In milliseconds: a finger whose end isn't heard, since it left the list, holds the search back no longer. */
const LONGEST_TOUCH = 3000
/** A browser tells of the tap a moment after the finger's end. */
const UNTIL_TAP = 100

/** The text of a search box. `onSearch` hears it once the member pauses, so that a keystroke draws the box alone. */
export function useSearchText(onSearch: (text: string) => void) {
  const [typed, setTyped] = useState('')
  const settled = useDebounce(typed, PAUSE)
  useEffect(() => onSearch(settled), [onSearch, settled])
  return [typed, setTyped] as const
}

/** The text that the list follows. It waits while a finger is down: a row that moves away under it loses its tap. */
function useSearched() {
  const [searched, setSearched] = useState('')
  const latest = useRef('')
  const hold = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(hold.current), [])

  const onSearch = useCallback((text: string) => {
    latest.current = text
    if (!hold.current) setSearched(text)
  }, [])

  function onTouch(isDown: boolean) {
    clearTimeout(hold.current)
    hold.current = setTimeout(
      () => {
        hold.current = undefined
        setSearched(latest.current)
      },
      isDown ? LONGEST_TOUCH : UNTIL_TAP,
    )
  }

  return {searched, onSearch, onTouch}
}

/** The options whose translated name holds the searched text, whatever its case and accents. */
export function useFound(data: readonly PickerOption[]) {
  const {getDico} = useDictionary()
  const {searched, onSearch, onTouch} = useSearched()
  const found = useMemo(() => {
    const options = distinct(data)
    // Phone keyboards put a blank behind a word that they complete.
    const wanted = normalize(searched.trim())
    return wanted ? options.filter(({name}) => normalize(getDico(name)).includes(wanted)) : options
  }, [data, searched, getDico])
  return {found, searched, onSearch, onTouch}
}

interface SearchBoxProps {
  onSearch: (text: string) => void
  placeholder?: string
  style?: StyleProp<ViewStyle>
}

export function SearchBox({onSearch, placeholder, style}: SearchBoxProps) {
  const {getDico} = useDictionary()
  const [typed, setTyped] = useSearchText(onSearch)
  const prompt = placeholder || getDico('search')
  return (
    <TextInput
      value={typed}
      onChangeText={setTyped}
      placeholder={prompt}
      accessibilityLabel={prompt}
      autoCorrect={false}
      returnKeyType="search"
      left={<Icon name="IconSearch" size={16} color={STYLES.GRAY_COLOR_2} />}
      containerStyle={[styles.box, style]}
    />
  )
}

export function NothingFound() {
  const {getDico} = useDictionary()
  return (
    <PrimaryText role="status" color={STYLES.GRAY_COLOR_2} textAlign="center" style={styles.nothing}>
      {getDico('no_data_found')}
    </PrimaryText>
  )
}

const styles = StyleSheet.create({
  box: {marginBottom: SPACING.SPACE_16},
  nothing: {padding: SPACING.SPACE_24},
})
