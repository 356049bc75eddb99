import type {ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import type {SvgProps} from 'react-native-svg'
import {SPACING, STYLES} from '#/app/config/theme'
import {FLAGS} from '#/app/ui/icons/drawing'
import {Icon} from '#/app/ui/icons/Icon'
import {type IconName, iconNames, iconSet} from '#/app/ui/icons/iconSet'
import {PrimaryText, Row} from '#/app/ui/kit/uiKit'

/**
 * In each element, React stores the component that created it. This isn't part of the picture, and makes the element
 * circular.
 */
const withoutOwner = (key: string, value: unknown) => (key === '_owner' ? undefined : value)

/** The icon without flags, and with each flag that changes its picture. */
function variantsOf(name: IconName) {
  const draw = iconSet[name] as (props: object) => ReactElement<SvgProps>
  if (typeof draw !== 'function' || name === 'LoadingCheckCodeSms') return ['']
  const pictureOf = (flag: string) => {
    const {children, color, width, height} = draw({[flag]: true}).props
    return JSON.stringify([children, color, width, height], withoutOwner)
  }
  return ['', ...FLAGS.filter(flag => pictureOf(flag) !== pictureOf(''))]
}
const ICONS = iconNames.flatMap(name => variantsOf(name).map(flag => ({name, flag})))

/** Every icon with its name, on a background that shows both white and dark ones. */
export function IconGallery() {
  return (
    <Row style={styles.icons}>
      {ICONS.map(({name, flag}) => (
        <View key={name + flag} style={styles.icon}>
          <Icon name={name} {...(flag && {[flag]: true})} />
          <PrimaryText size={10} color={STYLES.WHITE}>
            {name.replace(/^Icon/, '')}
          </PrimaryText>
          {flag ? (
            <PrimaryText size={10} color={STYLES.WHITE}>
              {flag}
            </PrimaryText>
          ) : null}
        </View>
      ))}
    </Row>
  )
}

const styles = StyleSheet.create({
  icons: {flexWrap: 'wrap', alignItems: 'stretch', gap: SPACING.SPACE_4, marginHorizontal: -SPACING.SPACE_16},
  icon: {
    flexGrow: 1,
    minWidth: 72,
    maxWidth: '100%',
    maxHeight: 240,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: SPACING.SPACE_4,
    padding: SPACING.SPACE_8,
    borderRadius: 12,
    backgroundColor: STYLES.PASTEL_GREEN_18,
  },
})
