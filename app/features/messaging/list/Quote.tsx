/*
 * Draws the short excerpt of an answered message at the top of a reply. `hasQuote` tells a caller
 * whether the parent has anything to show; `Quote` doesn't check this itself, so without a usable
 * parent it still draws the author and the box. `Quoted` then tries the kinds in a fixed order,
 * GIF, seen photo, voice and text, and the first match wins.
 */
import {StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, CaptionText, Image, SmallText, STYLES} from '#/app/ui/kit/uiKit'
import type {MessageDetail, ParentMessage} from '#/core/model/conversation'
import {PhotoCard} from '../photos/EphemeralPlaceholder'
import {AudioMessage} from '../voice/AudioMessage'
import {dayOfSeconds, keyOf, shortened} from './rowRules'

/**
 * `Number` makes the text "0" count as unseen, which plain truthiness would not. A missing time
 * gives NaN, also unseen.
 */
const isSeenPhoto = ({ephemeral, read_at}: ParentMessage) => Boolean(ephemeral && Number(read_at))

/**
 * An unseen photo has no quote unless it also has a body.
 */
export const hasQuote = (quoted?: ParentMessage) =>
  Boolean(quoted && (quoted.giphy || isSeenPhoto(quoted) || quoted.voice || quoted.body))

interface QuoteProps {
  /** The reply. */
  message: MessageDetail
  author: string
  threadId: number
}

/** Shown at the top of a reply: the message that it answers. */
export const Quote = ({author, ...reply}: QuoteProps) => (
  <View style={styles.quote}>
    <CaptionText fontFamily={STYLES.FONT_WORKSANS_SB} color={STYLES.PASTEL_GREEN_23}>
      {author}
    </CaptionText>
    <Quoted {...reply} />
  </View>
)

function Quoted({message, threadId}: Omit<QuoteProps, 'author'>) {
  const {getDico} = useDictionary()
  // The empty object is needed because `isSeenPhoto` destructures its argument and would throw on
  // undefined.
  const quoted = message.parentMessage ?? {}
  if (quoted.giphy) {
    const still = quoted.giphyImages?.fixed_width_small_still?.url
    return (
      <View style={[styles.card, styles.gif]}>
        {still ? <Image source={still} accessibilityLabel="" style={styles.still} /> : null}
        <View style={styles.words}>
          <BodyText fontFamily={STYLES.FONT_WORKSANS_B}>[GIF]</BodyText>
          <SmallText>Giphy</SmallText>
        </View>
      </View>
    )
  }
  if (isSeenPhoto(quoted)) {
    return (
      <View style={styles.card}>
        <PhotoCard text={`${getDico('ephemeral_sender_read_at')} ${dayOfSeconds(quoted.read_at)}`} />
      </View>
    )
  }
  // Takes whatever is left, including an unseen photo, of which nothing but the body is shown. A
  // missing body becomes an empty text.
  if (!quoted.voice) return <SmallText color={STYLES.GRAY_COLOR_11}>{shortened(quoted.body)}</SmallText>
  return (
    <View style={[styles.card, styles.pill]}>
      <AudioMessage
        threadId={threadId}
        quotedIn={keyOf(message)}
        voiceUuid={quoted.voice}
        voiceLength={String(quoted.voice_length ?? '')}
        isVoiceSending={message.options?.sending}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  quote: {
    gap: 2,
    marginHorizontal: 6,
    marginTop: 6,
    paddingHorizontal: 8,
    paddingVertical: 8,
    borderRadius: 12,
    borderLeftWidth: 4,
    borderLeftColor: STYLES.PASTEL_GREEN_1,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  card: {marginTop: 2, borderRadius: 8, overflow: 'hidden', backgroundColor: STYLES.WHITE},
  pill: {borderRadius: 28},
  gif: {flexDirection: 'row', alignItems: 'center'},
  still: {width: 56, height: 56},
  words: {paddingHorizontal: 12, paddingVertical: 4},
})
