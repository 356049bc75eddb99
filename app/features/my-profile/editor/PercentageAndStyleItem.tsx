/*
 * Draws a titled card: a header row with the translated title and the group's percentage, and
 * below it a tinted, bordered box around the rows the caller passes in. It keeps no state and
 * works nothing out itself, so the caller supplies both the percentage and the finished rows.
 */
import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {GroupPersentageMatchProfile, HeadingText, RowSpace, SPACING, STYLES} from '#/app/ui/kit/uiKit'

interface GroupProps {
  /** A dictionary key. */
  labelGroup: string
  /**
   * Passed on as it is, so an absent percentage reaches the header as undefined, not as 0.
   */
  percentageGroup?: number
  contentGroup: ReactNode
  customStyleGroup?: StyleProp<ViewStyle>
}

/** A group of questions, with the percentage that is answered. */
export function PercentageAndStyleItem({labelGroup, percentageGroup, contentGroup, customStyleGroup}: GroupProps) {
  const {getDico} = useDictionary()
  return (
    <View style={customStyleGroup}>
      <RowSpace style={styles.head}>
        <HeadingText role="heading" style={styles.title}>
          {getDico(labelGroup)}
        </HeadingText>
        <GroupPersentageMatchProfile percentage={percentageGroup} />
      </RowSpace>
      <View style={styles.box}>
        <View style={styles.rows}>{contentGroup}</View>
      </View>
    </View>
  )
}

/**
 * The rows sit in a rounded inner view that hides overflow, so a row's square corners are cut to
 * its radius.
 */
const styles = StyleSheet.create({
  head: {gap: SPACING.SPACE_8, marginBottom: SPACING.SPACE_12},
  title: {flexShrink: 1},
  box: {
    padding: SPACING.SPACE_8,
    borderWidth: 1,
    borderColor: STYLES.BORDER_COLOR_2,
    borderRadius: 20,
    backgroundColor: STYLES.PASTEL_GREEN_6,
  },
  rows: {borderRadius: 12, overflow: 'hidden'},
})
