import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {BodyText, CaptionText, Icon, type IconName, SmallText, SPACING, STYLES, Touchable} from '#/app/ui/kit/uiKit'

interface MenuItemProps {
  label: ReactNode
  /** A row without an icon belongs to the group above it. */
  icon?: IconName
  /** Shown below the label. */
  textValue?: string
  /** Shown before the arrow. */
  badge?: string
  /** Only for a row that expands a group. */
  isOpen?: boolean
  /** Without it the row has no arrow, and only its content can be pressed. */
  onPress?: () => void
  disabled?: boolean
  /** Shown at the end of a row that can't be pressed. */
  control?: ReactNode
}

const HELP_LOOK = {isFullBackground: true, fill: STYLES.PASTEL_GREEN_2}

export function MenuItem({label, icon, textValue, badge, isOpen, onPress, disabled, control}: MenuItemProps) {
  const Label = icon ? BodyText : SmallText
  const style = [styles.row, !icon && styles.submenu]
  const content = (
    <>
      <View style={styles.icon}>
        {icon && (
          <Icon
            name={icon}
            isSettingPage
            color={STYLES.PASTEL_GREEN_2}
            {...(icon === 'IconHelp' && HELP_LOOK)}
            width={16}
            height={20}
          />
        )}
      </View>
      <View style={[styles.texts, disabled && styles.disabled]}>
        {typeof label === 'string' ? <Label>{label}</Label> : label}
        {textValue ? (
          <SmallText numberOfLines={onPress && 1} color={STYLES.GRAY_TEXT}>
            {textValue}
          </SmallText>
        ) : null}
      </View>
      {badge ? <CaptionText style={styles.badge}>{badge}</CaptionText> : null}
    </>
  )
  if (!onPress) {
    return (
      <View style={style}>
        {content}
        {control}
      </View>
    )
  }
  return (
    <Touchable onPress={() => onPress()} disabled={disabled} aria-expanded={isOpen} style={style}>
      {content}
      <Icon name={isOpen ? 'IconDownSettingPage' : 'IconRightEditMyProfile'} width={16} height={16} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    paddingHorizontal: SPACING.SPACE_16,
    paddingVertical: SPACING.SPACE_12,
    backgroundColor: STYLES.WHITE,
  },
  submenu: {minHeight: 48, backgroundColor: STYLES.PASTEL_GREEN_6},
  icon: {width: 20, alignItems: 'center'},
  texts: {flex: 1, gap: 2},
  disabled: {opacity: 0.45},
  badge: {
    overflow: 'hidden',
    paddingHorizontal: SPACING.SPACE_8,
    paddingVertical: SPACING.SPACE_4,
    borderRadius: 8,
    backgroundColor: STYLES.PASTEL_GREEN_8,
  },
})
