/*
 * Draws two kinds of notice that are made from a message's options and a name: a centred line
 * about revealed or hidden photos, and a tile with text about a virtual date. The wording and
 * colour of the latter follow from `virtualDateNotice`.
 */
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, Glyph, Icon, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import type {MessageDetail, MessageOptions} from '#/core/model/conversation'
import {centred} from './bubbleStyles'
import {virtualDateNotice} from './rowRules'

/** Says that one of the two has revealed their photos to the other, or hidden them again. */
export function RevealNotice({message: {options}, name}: {message: MessageDetail; name: string}) {
  const {getDico} = useDictionary()
  // A message without options counts as revealed. Once there are options, just the value 'on'
  // does, so a missing `reveal_photo` then reads as hidden.
  const isRevealed = !options || options.reveal_photo === 'on'
  return (
    <View style={styles.reveal}>
      <Icon name={isRevealed ? 'IconEye' : 'IconEyeOff'} size={16} color={STYLES.GRAY_COLOR_2} />
      <CaptionText color={STYLES.GRAY_COLOR_2} style={styles.words}>
        {getDico(isRevealed ? 'pseudo_revealed_his_photo' : 'pseudo_blurred_his_photo', {pseudo: name})}
      </CaptionText>
    </View>
  )
}

export function VirtualdateRow({options, partner, name}: {options: MessageOptions; partner: number; name: string}) {
  const {getDico} = useDictionary()
  // `isRed` is set for refused and missed dates; for the others it is undefined, which gives
  // green.
  const {key, isRed} = virtualDateNotice(options, partner)
  const colour = isRed ? STYLES.RED_COLOR_2 : STYLES.PASTEL_GREEN_1
  return (
    <View style={styles.date}>
      <View style={[styles.tile, {backgroundColor: isRed ? STYLES.RED_COLOR_3 : STYLES.PASTEL_GREEN_8}]}>
        <Glyph name="coffee" color={colour} />
      </View>
      <SmallText color={colour} style={styles.words}>
        {getDico(key, {pseudo: name.toUpperCase()})}
      </SmallText>
    </View>
  )
}

/**
 * `words` may shrink, so a long name wraps beside the icon instead of pushing the row wider.
 */
const styles = StyleSheet.create({
  reveal: {...centred, flexDirection: 'row', gap: 6, paddingHorizontal: 24, paddingTop: 16, paddingBottom: 10},
  date: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12},
  tile: {...centred, width: 48, height: 48, borderRadius: 16},
  words: {flexShrink: 1},
})
