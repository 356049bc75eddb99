import type {ReactNode} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {ButtonLoading} from '../buttons/ButtonLoading'
import {Glyph, type GlyphName} from '../primitives/Glyph'
import {BodyText, TitleText} from '../primitives/textStyles'

interface PageStateProps {
  /** Replaces the round icon. */
  picture?: ReactNode
  title?: string
  text?: string
  /** What the member can do about it. */
  action?: {title: string; onPress: () => void; loading?: boolean}
  style?: StyleProp<ViewStyle>
}

const Sign = ({name}: {name: GlyphName}) => (
  <View style={styles.sign}>
    <Glyph name={name} size={32} color={STYLES.PASTEL_GREEN_1} />
  </View>
)

const PageState = ({picture, title, text, action, style, isAlert}: PageStateProps & {isAlert?: boolean}) => (
  <View style={[styles.page, style]}>
    <View style={styles.picture}>{picture}</View>
    {title ? <TitleText textAlign="center">{title}</TitleText> : null}
    {text ? (
      <BodyText role={isAlert ? 'alert' : undefined} textAlign="center">
        {text}
      </BodyText>
    ) : null}
    {action && (
      <ButtonLoading
        textButton={action.title}
        textTransform="none"
        loading={action.loading}
        onPress={() => action.onPress()}
        style={styles.button}
      />
    )}
  </View>
)

/**
 * The message of an empty page or list. It fills the free space. As a list's `ListEmptyComponent` it needs
 * `contentContainerStyle={{flexGrow: 1}}` on the list. Its texts are shown untranslated.
 */
export function EmptyState({picture = <Sign name="inbox" />, title, text, ...rest}: PageStateProps) {
  const {getDico} = useDictionary()
  return <PageState {...rest} picture={picture} title={title} text={title || text ? text : getDico('no_data_found')} />
}

interface FailedStateProps extends Pick<PageStateProps, 'text' | 'style'> {
  onRetry: () => void
  /** The next attempt is running. */
  loading?: boolean
}

/** The message of a page or list that could not be loaded, with a button to try again. It is used like `EmptyState`. */
export function FailedState({onRetry, loading, text, style}: FailedStateProps) {
  const {getDico} = useDictionary()
  return (
    <PageState
      isAlert
      picture={<Sign name="cloud-off" />}
      text={text || getDico('error_try_again')}
      action={{title: getDico('re_check'), onPress: onRetry, loading}}
      style={style}
    />
  )
}

const styles = StyleSheet.create({
  page: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_8, padding: SPACING.SPACE_32},
  picture: {marginBottom: SPACING.SPACE_16},
  sign: {
    width: 80,
    height: 80,
    borderRadius: 40,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
  button: {minWidth: 160, marginTop: SPACING.SPACE_16},
})
