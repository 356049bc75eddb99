/*
 * Two small pieces for the boost screens, both fed from the member's own profile in the store: the
 * picture, and a line with the number of boosts left.
 */
import {StyleSheet} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {splitTitleBold} from '#/app/helpers/text/texts'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import {Avatar} from '#/app/ui/member/Avatar'
import {selectBoostsLeft} from './boostRules'

export function OwnAvatar() {
  const {thumbnail, entity} = useAppSelector(state => state.monprofil.monprofil)
  return <Avatar thumbnail={thumbnail} entity={entity} size={64} borderRadius={SPACING.SPACE_8} />
}

export function BoostsLeft() {
  const {getDico} = useDictionary()
  const count = useAppSelector(selectBoostsLeft)
  // The dictionary text comes back in pieces: the first is the plain label, and the rest are
  // joined and highlighted. With a single piece, the highlighted part is empty.
  const [label, ...number] = splitTitleBold(getDico('boost_left', {count}))
  return (
    <BodyText style={styles.line}>
      {label}
      <BodyText color={STYLES.YELLOW_3} fontFamily={STYLES.FONT_WORKSANS_B}>
        {number.join('')}
      </BodyText>
    </BodyText>
  )
}

const styles = StyleSheet.create({line: {marginTop: SPACING.SPACE_8}})
