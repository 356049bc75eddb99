/*
 * Shows a full-screen greeting with a picture, a title and three promises, and a button to begin.
 * The texts scroll, while the button stays outside the scroll view and remains within reach on a
 * small screen. Visibility belongs to the parent, which learns through `onDismiss` that the member
 * is done.
 */
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {capitalize, getAppname, sentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  BodyText,
  ButtonLoading,
  FadingScrollView,
  FullScreenModal,
  HeadingText,
  Image,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'
import {isWoman} from '#/core/model/member'
import {FACES} from './faces'

/**
 * Dictionary keys in the order of display. They are also the React keys of the items, so none may
 * occur twice.
 */
const PROMISES = ['welcome_description_1', 'welcome_description_2', 'welcome_description_3']

/**
 * The text takes the width left beside the dot, so a long promise wraps there instead of running
 * off the screen.
 */
const Item = ({text}: {text: string}) => (
  <View style={styles.item}>
    <View style={styles.dot} />
    <BodyText lineHeight={22} style={styles.text}>
      {text}
    </BodyText>
  </View>
)

/** Greets a new member when the tabs are shown for the first time. */
export function Welcome({
  visible,
  onDismiss,
  entity,
}: {
  visible: boolean
  onDismiss: () => void
  /**
   * Picks the picture: a woman gets the veiled face, any other value the man's.
   */
  entity: number | string
}) {
  // In the title, `replace` with a plain string changes the first `<br/>` only. A translation with
  // a second one would show it as text.
  const {getDico} = useDictionary()
  // The top inset goes into the scrolled content and the bottom one below the fixed button, so
  // neither end is covered by the system bars.
  const {top, bottom} = useSafeAreaInsets()
  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss}>
      <FadingScrollView contentContainerStyle={[styles.page, {paddingTop: top + SPACING.SPACE_32}]}>
        <Image source={isWoman({entity}) ? FACES.veiled : FACES.man} accessibilityLabel="" style={styles.picture} />
        <TitleText size={32} lineHeight={36} textAlign="center">
          {getDico('welcome_to_app', {appName: ` ${getAppname()}`}).replace('<br/>', '\n')}
        </TitleText>
        <HeadingText style={styles.lead}>{sentence(getDico('here_you_agree_to'), ':')}</HeadingText>
        {PROMISES.map(promise => (
          <Item key={promise} text={getDico(promise)} />
        ))}
      </FadingScrollView>
      <ButtonLoading
        textButton={capitalize(getDico('start_on', {app_name: getAppname()}))}
        textTransform="none"
        onPress={onDismiss}
        style={{marginHorizontal: SPACING.SPACE_32, marginBottom: bottom + SPACING.SPACE_32}}
      />
    </FullScreenModal>
  )
}

const styles = StyleSheet.create({
  page: {flexGrow: 1, justifyContent: 'center', gap: SPACING.SPACE_16, padding: SPACING.SPACE_32},
  picture: {width: 200, height: 200, alignSelf: 'center'},
  lead: {marginTop: SPACING.SPACE_16},
  item: {flexDirection: 'row', gap: SPACING.SPACE_8},
  dot: {width: 4, height: 4, marginTop: SPACING.SPACE_8, borderRadius: 2, backgroundColor: STYLES.BLACK},
  text: {flex: 1},
})
