import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {
  BoxBorderRadius,
  ButtonLoading,
  DefaultHeader,
  Icon,
  IconInBox,
  type IconName,
  KeyboardRoom,
  LoadingMaterialIndicator,
  ScrollOverFoot,
  SmallText,
  SPACING,
  STYLES,
  styled,
  TitleText,
} from '#/app/ui/kit/uiKit'

/** The props of a dialog that its screen opens and closes. */
export interface DialogProps {
  visible: boolean
  onDismiss: () => void
}

/** iOS can't open a dialog while another one is closing, so whatever follows a dialog waits this long. */
export const AFTER_DIALOG_MS = 500

interface PageHeadProps {
  icon: IconName
  title: string
  text?: string
}

const PageHead = ({icon, title, text}: PageHeadProps) => (
  <View style={styles.head}>
    <IconInBox>
      <Icon name={icon} width={28} height={28} color={STYLES.ORANGE_COLOR_4} />
    </IconInBox>
    <TitleText textAlign="center">{title}</TitleText>
    {text ? <SmallText textAlign="center">{text}</SmallText> : null}
  </View>
)

interface SettingsPageProps extends PageHeadProps {
  /** Called for the arrow. Without it the page has none. */
  onBack?: () => void
  /** Replaces the header that has only the arrow. */
  header?: ReactNode
  /** Stays visible at the bottom, above the keyboard. */
  footer?: ReactNode
  /** `children` is a list that scrolls by itself. */
  isList?: boolean
  children?: ReactNode
}

/** The layout of the settings pages: an arrow, an icon, a title and the content. */
export function SettingsPage({onBack, header, footer, isList, children, ...head}: SettingsPageProps) {
  const {bottom} = useSafeAreaInsets()
  return (
    <KeyboardRoom style={styles.page}>
      {header ?? (
        <DefaultHeader
          onBackPress={onBack}
          left={onBack ? undefined : null}
          right={null}
          containerStyle={styles.bare}
        />
      )}
      {isList ? (
        <>
          <PageHead {...head} />
          {children}
          {footer}
        </>
      ) : (
        <ScrollOverFoot
          foot={footer}
          ground={STYLES.PASTEL_GREEN_6}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, {paddingBottom: SPACING.SPACE_24 + (footer ? 0 : bottom)}]}
        >
          <PageHead {...head} />
          {children}
        </ScrollOverFoot>
      )}
    </KeyboardRoom>
  )
}

export const Card = styled(BoxBorderRadius, {padding: SPACING.SPACE_24, gap: SPACING.SPACE_16})

/** A spinner that fills the space of the content being loaded. */
export const Waiting = ({size = 32}: {size?: number}) => (
  <View style={styles.waiting}>
    <LoadingMaterialIndicator size={size} color={STYLES.PASTEL_GREEN_1} />
  </View>
)

interface PageButtonProps {
  title: string
  onPress?: () => void
  /** Green by default. "danger" is for actions that end something, such as a deletion. */
  look?: 'danger' | 'idle' | 'outlined' | 'plain'
  loading?: boolean
  disabled?: boolean
}

export const PageButton = ({title, look, ...button}: PageButtonProps) => (
  <ButtonLoading
    {...button}
    textButton={title}
    textTransform="none"
    colorText={look === 'outlined' || look === 'plain' ? STYLES.PASTEL_GREEN_1 : STYLES.WHITE}
    style={look && styles[look]}
  />
)

const styles = StyleSheet.create({
  page: {backgroundColor: STYLES.PASTEL_GREEN_6},
  bare: {backgroundColor: STYLES.TRANSPARENT, elevation: 0, shadowOpacity: 0},
  head: {alignItems: 'center', gap: SPACING.SPACE_12, padding: SPACING.SPACE_8},
  content: {flexGrow: 1, gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_16},
  waiting: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: SPACING.SPACE_16},
  danger: {backgroundColor: '#EA6A6A', borderColor: '#EA6A6A'},
  idle: {backgroundColor: STYLES.GRAY_TEXT, borderColor: STYLES.GRAY_TEXT},
  outlined: {backgroundColor: STYLES.WHITE, borderWidth: 1},
  plain: {backgroundColor: STYLES.TRANSPARENT, borderWidth: 0},
})
