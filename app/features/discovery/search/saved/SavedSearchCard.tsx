/*
 * Shows a saved search as a card with a menu, and with a delete button that a swipe uncovers.
 * Running and editing are handed to the parent, while renaming and deleting each pass through a
 * sheet, and `sheet` holds which one is open. `close` is the common way back from both: it clears
 * the sheet and slides the card into its place.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated, {useAnimatedStyle} from 'react-native-reanimated'
import {capitalize, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {
  BtnRed,
  BtnTextWhite,
  Glyph,
  Icon,
  PopupOptions,
  SmallText,
  SPACING,
  STYLES,
  SwipeArea,
  Touchable,
  usePager,
} from '#/app/ui/kit/uiKit'
import type {SavedSearch} from '#/core/model/savedSearch'
import {deleteFilter, updateFilter} from '#/core/store/actions/search'
import {CriteriaCard} from '../CriteriaCard'
import {RenameSavedSearchSheet, SearchSheet, type SheetProps} from '../TitleSheet'
import type {CriteriaReferenceLists} from '../useCriteriaLists'

interface SavedSearchCardProps {
  filter: SavedSearch
  data: CriteriaReferenceLists
  onSelect: (filter: SavedSearch) => void
  onEdit: (filter: SavedSearch) => void
}

/**
 * Page size of the swipe, width of the delete button and distance of the slide must agree, so that
 * one full swipe uncovers exactly the button. The value is computed once, when the module loads.
 */
const ACTION_WIDTH = widthPercentageToDP(35)

/** A saved search. A press runs it, the menu edits it, and a swipe to the left offers to delete it. */
export function SavedSearchCard({filter, data, onSelect, onEdit}: SavedSearchCardProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // One value instead of two flags, so the two sheets can't be open together.
  const [sheet, setSheet] = useState<'rename' | 'delete'>()
  const swipe = usePager({count: 2})
  // The delete button stays mounted outside the visible window, so until the swipe it is inert and
  // hidden from screen readers. After the swipe, a layer over the card turns a press into closing
  // instead of running the search.
  const isSwiped = swipe.index === 1
  const {position} = swipe
  // The position is limited to 0 to 1: at 0.5 the card has moved by half the button's width, and
  // at 1.3 by no more than the full width.
  const sliding = useAnimatedStyle(() => ({
    transform: [{translateX: -ACTION_WIDTH * Math.min(1, Math.max(0, position.get()))}],
  }))

  function close() {
    setSheet(undefined)
    swipe.goTo(0)
  }

  // Closing waits for success, so after a failed request the sheet is still open with the typed
  // title.
  const send = useRequestOutcome('savedSearch', {onSuccess: close})
  // The new title travels beside the old one, and the criteria go along unchanged.
  const rename = (newTitle: string) => send(updateFilter({...filter, newTitle}))

  // Unlike renaming, this closes first and doesn't wait for the outcome.
  function remove() {
    close()
    dispatch(deleteFilter(filter))
  }

  const menu = (
    <Menu onEdit={() => onEdit(filter)} onRename={() => setSheet('rename')} onDelete={() => setSheet('delete')} />
  )
  return (
    <>
      <SwipeArea pager={swipe} pageSize={ACTION_WIDTH} style={styles.window}>
        <Animated.View style={sliding}>
          <CriteriaCard
            title={filter.title}
            criterias={filter.criterias}
            data={data}
            menu={menu}
            onPress={() => onSelect(filter)}
          />
          {isSwiped && <Touchable accessible={false} onPress={close} style={StyleSheet.absoluteFill} />}
          <View aria-hidden={!isSwiped} {...{inert: !isSwiped}} style={styles.behind}>
            <Touchable accessibilityLabel={getDico('delete')} onPress={() => setSheet('delete')} style={styles.delete}>
              <Glyph name="delete-forever" color={STYLES.WHITE} />
            </Touchable>
          </View>
        </Animated.View>
      </SwipeArea>
      <RenameSavedSearchSheet visible={sheet === 'rename'} onDismiss={close} title={filter.title} onSubmit={rename} />
      <DeleteSavedSearchSheet visible={sheet === 'delete'} onDismiss={close} onDelete={remove} />
    </>
  )
}

function Menu({onEdit, onRename, onDelete}: Record<'onEdit' | 'onRename' | 'onDelete', () => void>) {
  const {getDico} = useDictionary()
  const [isOpen, setOpen] = useState(false)
  const modify = capitalize(getDico('age_filter_config'))

  // An iPhone can't open a sheet while the menu is still closing.
  const chosen = useRef<() => void>(undefined)
  // Returns a handler that notes the action and starts closing the menu; `onModalHide` runs the
  // action once the menu is gone. Dismissing the menu notes undefined, which clears an earlier
  // choice that would otherwise run again. A ref is enough, because the noted action isn't
  // rendered.
  const onceClosed = (action?: () => void) => () => {
    chosen.current = action
    setOpen(false)
  }

  return (
    <PopupOptions
      accessibilityLabel="save-search-item-menu"
      trigger={<SmallText style={styles.link}>{modify}</SmallText>}
      position="bottomLeft"
      open={isOpen}
      onOpen={() => setOpen(true)}
      onDismiss={onceClosed()}
      onModalHide={() => chosen.current?.()}
      options={[
        {label: modify, iconLeft: <Glyph name="filter-variant" size={18} />, onAction: onceClosed(onEdit)},
        {
          label: getDico('rename'),
          iconLeft: <Icon name="IconPencilProfile" size={18} />,
          onAction: onceClosed(onRename),
        },
        {label: getDico('delete'), iconLeft: <Icon name="IconTrash" size={18} />, onAction: onceClosed(onDelete)},
      ]}
    />
  )
}

/**
 * Deletes nothing by itself: the red button calls `onDelete`, and the remaining props control the
 * sheet's visibility.
 */
function DeleteSavedSearchSheet({onDelete, ...sheet}: SheetProps & {onDelete: () => void}) {
  const {getDico} = useDictionary()
  return (
    <SearchSheet
      {...sheet}
      heading={getDico('description_advanced_14_search')}
      text={getDico('description_advanced_15_search')}
    >
      <BtnRed onPress={onDelete} style={styles.confirm}>
        <BtnTextWhite size={16}>{getDico('description_advanced_16_search')}</BtnTextWhite>
      </BtnRed>
    </SearchSheet>
  )
}

const styles = StyleSheet.create({
  window: {overflow: 'hidden', borderRadius: 16, backgroundColor: STYLES.WHITE},
  behind: {position: 'absolute', top: 0, bottom: 0, left: '100%', width: ACTION_WIDTH},
  delete: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: STYLES.RED_COLOR_2},
  link: {textDecorationLine: 'underline'},
  confirm: {marginTop: SPACING.SPACE_32},
})
