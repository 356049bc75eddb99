import {type ReactNode, useState} from 'react'
import {StyleSheet} from 'react-native'
import {Glyph, STYLES, TopRoundBottomOptionsModal, Touchable} from '#/app/ui/kit/uiKit'

interface FilterButtonProps<Filter> {
  filters: [label: string, filter: Filter, icon?: ReactNode][]
  hasFilter: boolean
  onChoose: (filter: Filter) => void
  /** Wraps the function that opens the sheet, and may do something else instead. */
  gate?: (open: () => void) => () => void
  isBtnCancel?: boolean
}

/** A button in a header that opens the sheet with the filters. It is tinted while a filter is active. */
export function FilterButton<Filter>(props: FilterButtonProps<Filter>) {
  const {filters, hasFilter, onChoose, gate = open => open, isBtnCancel} = props
  const [isOpen, setOpen] = useState(false)
  const options = filters.map(([label, filter, iconComponent]) => ({
    label,
    iconComponent,
    onAction() {
      setOpen(false)
      onChoose(filter)
    },
  }))
  return (
    <>
      <Touchable
        accessibilityLabel="filter-btn"
        hitSlop={2}
        onPress={gate(() => setOpen(true))}
        style={[styles.button, hasFilter && styles.tinted]}
      >
        <Glyph name="filter-variant" size={20} />
      </Touchable>
      <TopRoundBottomOptionsModal
        visible={isOpen}
        onDismiss={() => setOpen(false)}
        options={options}
        isBtnCancel={isBtnCancel}
      />
    </>
  )
}

const styles = StyleSheet.create({
  button: {width: 40, height: 40, borderRadius: 8, alignItems: 'center', justifyContent: 'center'},
  tinted: {backgroundColor: STYLES.PASTEL_GREEN_8},
})
