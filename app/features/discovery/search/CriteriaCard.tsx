import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDictionary} from '#/app/config/appHooks'
import {selectBrandLengthUnit} from '#/app/config/appUtils'
import {BodyText, CaptionText, Glyph, RowSpace, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import type {SearchForm} from '#/core/model/discovery'
import {chipText} from './chipText'
import {type Criterion, hasValue} from './criteriaRules'
import type {CriteriaReferenceLists} from './useCriteriaLists'

interface CriteriaCardProps {
  title: string
  criterias: SearchForm
  data: CriteriaReferenceLists
  /** A press anywhere but on the card's own buttons. */
  onPress?: () => void
  /** Without it the crosses of the chips can't be pressed. */
  onRemove?: (name: Criterion) => void
  menu?: ReactNode
}

const COLLAPSED = 6

/** Criteria in words, as chips under a title. */
export function CriteriaCard({title, criterias, data, onPress, onRemove, menu}: CriteriaCardProps) {
  const {getDico} = useDictionary()
  const unit = useAppSelector(selectBrandLengthUnit)
  const [isExpanded, setExpanded] = useState(false)
  const [isPressed, setPressed] = useState(false)
  const entries = Object.entries(criterias) as [Criterion, unknown][]
  const isLong = entries.filter(([, value]) => hasValue(value)).length > COLLAPSED
  const shown = isLong && !isExpanded ? entries.slice(0, COLLAPSED) : entries

  // A button can't hold buttons, so the card's own lies under its content, which lets touches through.
  return (
    <View style={[styles.card, isPressed && styles.pressed]}>
      {onPress && (
        <Touchable
          accessibilityLabel="filter"
          accessibilityHint={title}
          onPress={onPress}
          onPressIn={() => setPressed(true)}
          onPressOut={() => setPressed(false)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <RowSpace pointerEvents="box-none" style={styles.header}>
        <View pointerEvents="none" style={styles.title}>
          <BodyText fontFamily={STYLES.FONT_WORKSANS_B}>{title}</BodyText>
        </View>
        {menu}
      </RowSpace>
      <View pointerEvents="box-none" style={styles.chips}>
        {shown.map(([name, value]) => (
          <Chip key={name} text={chipText(name, value, data, unit)} onRemove={onRemove && (() => onRemove(name))} />
        ))}
        {isLong && (
          <Touchable
            accessibilityLabel={isExpanded ? 'show-less-criteria' : 'show-more-criteria'}
            hitSlop={8}
            onPress={() => setExpanded(!isExpanded)}
          >
            <CaptionText style={styles.link}>{getDico(isExpanded ? 'show_less' : 'show_more')}</CaptionText>
          </Touchable>
        )}
      </View>
    </View>
  )
}

function Chip({text, onRemove}: {text: string; onRemove?: () => void}) {
  const {getDico} = useDictionary()
  if (!text) return null
  return (
    <View
      role="group"
      accessibilityLabel="save-search-item"
      pointerEvents={onRemove ? 'auto' : 'none'}
      style={styles.chip}
    >
      {onRemove ? (
        <Touchable
          accessibilityLabel="remove-filter-criteria"
          accessibilityHint={`${getDico('delete')}, ${text}`}
          hitSlop={10}
          onPress={onRemove}
        >
          <Glyph name="close" size={14} />
        </Touchable>
      ) : (
        <Glyph name="close" size={14} color={STYLES.PASTEL_GREEN_4} />
      )}
      <CaptionText fontFamily={STYLES.FONT_WORKSANS_M} style={styles.chipText}>
        {text}
      </CaptionText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {gap: SPACING.SPACE_12, padding: SPACING.SPACE_16, borderRadius: 16, backgroundColor: STYLES.WHITE},
  pressed: {opacity: 0.7},
  header: {gap: SPACING.SPACE_12},
  title: {flex: 1},
  chips: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: SPACING.SPACE_8},
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 10,
    paddingRight: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_8,
    borderRadius: 16,
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  chipText: {flexShrink: 1},
  link: {textDecorationLine: 'underline'},
})
