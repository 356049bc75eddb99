/*
 * Draws a message from its list of content blocks, in their order, and offers its deletion through
 * a menu. What a button does is decided outside: the row passes the link to `actionFor` and leaves
 * the button out if no action comes back. The row doesn't remove itself. It only reports the wish
 * to delete, and disappears when its parent no longer lists the message.
 */
import dayjs from 'dayjs'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {clockTime} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  BottomOptionsModal,
  CaptionText,
  Glyph,
  HeadingText,
  Image,
  Link,
  STYLES,
  Touchable,
} from '#/app/ui/kit/uiKit'
import type {ServiceMessage, ServiceMessageContent} from '#/core/model/serviceMessage'

interface ServiceMessageRowProps {
  message: ServiceMessage
  /** What the button with this link does. A button without an action isn't shown. */
  actionFor: (link?: string) => (() => void) | undefined
  onDeleteServiceMessage: () => void
}

/** One message of the team: its date, and a card of titles, pictures, paragraphs and buttons. */
export function ServiceMessageRow({message, actionFor, onDeleteServiceMessage}: ServiceMessageRowProps) {
  const {getDico} = useDictionary()
  const [showOptions, setShowOptions] = useState(false)
  // Compared with now by calendar day, not by 24 hours. A message from 23:50 that is read at 00:10
  // shows its date, while one from 00:05 that is read at 23:00 shows its time.
  const created = dayjs(message.createdAt)

  // Closes the sheet first, because the row stays on the screen if the deletion fails, and the
  // sheet would stay open with it.
  function remove() {
    setShowOptions(false)
    onDeleteServiceMessage()
  }

  return (
    <View testID="team-message" style={styles.frame}>
      <CaptionText textAlign="center">
        {created.isSame(dayjs(), 'day') ? clockTime(created) : created.format('DD/MM/YYYY')}
      </CaptionText>
      <View style={styles.card}>
        {message.contents.map((block, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a block has no id.
          <Block key={place} {...block} actionFor={actionFor} />
        ))}
        <Touchable accessibilityLabel="option" onPress={() => setShowOptions(true)} style={styles.menu}>
          <Glyph name="dots-horizontal" color={STYLES.PRIMARY_COLOR} />
        </Touchable>
      </View>
      <BottomOptionsModal
        getDico={getDico}
        visible={showOptions}
        onDismiss={() => setShowOptions(false)}
        options={[{label: getDico('delete'), isRed: true, onAction: remove}]}
      />
    </View>
  )
}

/**
 * Gets the fields of one content block spread as props. Which field of `content` is used depends
 * on `type`.
 */
function Block({type, content, actionFor}: ServiceMessageContent & Pick<ServiceMessageRowProps, 'actionFor'>) {
  switch (type) {
    case 'C_MODULE_MEDIA':
      // A block without an address must not reach `FittedImage`, which needs one and would reserve
      // an empty space.
      return content.image ? <FittedImage uri={content.image} /> : null
    case 'C_MODULE_TITLE':
      return (
        <HeadingText color={STYLES.PRIMARY_COLOR} style={styles.text}>
          {content.text}
        </HeadingText>
      )
    case 'C_MODULE_PARAGRAPH':
      return <BodyText style={styles.text}>{content.text}</BodyText>
    case 'C_MODULE_BUTTON': {
      // Asked at each render, so the button appears or disappears when the answer for this member
      // changes.
      const action = actionFor(content.link)
      return action ? (
        <Link
          text={content.text}
          color={STYLES.GREEN}
          size={16}
          font={STYLES.FONT_WORKSANS_SB}
          onPress={action}
          style={styles.button}
        />
      ) : null
    }
    // A type that isn't known here is left out, and the other blocks of the message are still
    // shown.
    default:
      return null
  }
}

/**
 * Has its height before the picture is loaded. Otherwise the messages below would be visible for a moment, and count as
 * read.
 */
function FittedImage({uri}: {uri: string}) {
  // A picture that fails gives its reserved space back, so no empty box stays in the card. It
  // isn't tried again while the row remains mounted.
  const [hasFailed, setFailed] = useState(false)
  if (hasFailed) return null
  return (
    <Image
      source={{uri}}
      accessibilityLabel=""
      contentFit="contain"
      onError={() => setFailed(true)}
      style={styles.picture}
    />
  )
}

/**
 * The menu button ends 50 points below the top of the card (2 + 48), so the minimum height of 52
 * holds it even if no block is shown. The picture's height follows from its width: 320 wide gives
 * 240 high.
 */
const styles = StyleSheet.create({
  frame: {padding: 15, gap: 10},
  card: {
    minHeight: 52,
    paddingVertical: 10,
    borderRadius: 16,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 2px 10px rgba(42, 75, 85, 0.12)',
  },
  menu: {position: 'absolute', top: 2, right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center'},
  text: {textAlign: 'center', marginHorizontal: 40, marginVertical: 8},
  button: {alignSelf: 'center', marginVertical: 8},
  picture: {width: '100%', aspectRatio: 4 / 3, marginVertical: 8, backgroundColor: STYLES.PASTEL_GREEN_8},
})
