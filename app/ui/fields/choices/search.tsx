import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {normalize} from '#/app/helpers/text/texts'
import {useDebounce} from '#/app/hooks/useDebounce'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {PrimaryText} from '../../kit/primitives/textStyles'
import {TextInput} from '../text/TextInput'
import {type Choice, distinct, holdsAsText, idsOf, type PickerOption} from './options'

const PAUSE = 500
/**
 * In milliseconds. A finger that leaves the list may never report its end, so it delays the search no longer than this.
 */
const LONGEST_TOUCH = 3000
/** In milliseconds. A browser reports the tap a moment after the finger has left. */
const UNTIL_TAP = 100

export interface Search {
  /** Called once the member pauses, so that a keystroke renders only the search box again. */
  onSearch: (text: string) => void
  /** Called at each keystroke. */
  onType?: (text: string) => void
}

/** The text of a search box. */
export function useSearchText({onSearch, onType}: Search) {
  const [typed, setTyped] = useState('')
  const settled = useDebounce(typed, PAUSE)
  useEffect(() => onSearch(settled), [onSearch, settled])

  function type(text: string) {
    setTyped(text)
    onType?.(text)
  }
  return [typed, type] as const
}

/**
 * The text that the list is filtered by. It doesn't change while a finger is down: a row that moves away under the
 * finger would lose its tap.
 */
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

/** The options whose translated name contains the text, whatever its case and accents. */
function matching(options: PickerOption[], text: string, getDico: (name?: string) => string) {
  // Phone keyboards add a space after a word that they complete.
  const wanted = normalize(text.trim())
  return wanted ? options.filter(({name}) => normalize(getDico(name)).includes(wanted)) : options
}

export function useFound(data: readonly PickerOption[]) {
  const {getDico} = useDictionary()
  const {searched, onSearch, onTouch} = useSearched()
  const found = useMemo(() => matching(distinct(data), searched, getDico), [data, searched, getDico])
  return {found, searched, onSearch, onTouch}
}

interface OnlyChoice {
  data: readonly PickerOption[]
  value: Choice
  onChange?: (value: Choice) => void
  /** A search changes nothing in a list of several answers. */
  multiple?: boolean
}

/**
 * How a search changes the answer of a list with one answer. If a single row is left, it becomes the answer. If the
 * chosen row is no longer listed, there is no answer. Clearing the search restores the earlier answer.
 */
export function useChoiceInSight({data, value, onChange, multiple}: OnlyChoice) {
  const {getDico} = useDictionary()
  const before = useRef<{value: Choice}>(undefined)

  function onType(text: string) {
    if (multiple) return
    before.current ??= {value}
    const held = before.current.value
    const rows = matching(distinct(data), text, getDico).filter(row => !row.isAlphabet && row.type !== 'section-header')
    const isInSight = !text.trim() || rows.some(({id}) => holdsAsText(held, id))
    const next = text.trim() && rows.length === 1 ? rows[0]!.id : isInSight ? held : null
    if (!text.trim()) before.current = undefined
    if (String(idsOf(next)) !== String(idsOf(value))) onChange?.(next)
  }

  /**
   * The answer before the search, for a tap. Otherwise a tap on the row that the search has chosen would deselect it.
   */
  function ownChoice() {
    const own = before.current ? before.current.value : value
    before.current = undefined
    return own
  }
  return {onType, ownChoice}
}

interface SearchBoxProps extends Search {
  placeholder?: string
  style?: StyleProp<ViewStyle>
}

export function SearchBox({placeholder, style, ...search}: SearchBoxProps) {
  const {getDico} = useDictionary()
  const [typed, setTyped] = useSearchText(search)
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
