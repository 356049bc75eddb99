/*
 * Holds two small notices for a profile: a coloured score of how complete it is, and a warning
 * about an age filter. Both derive everything from their props and keep no state.
 */
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {hex2rgba} from '#/app/helpers/look/colours'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {PrimaryText, SmallText} from '#/app/ui/kit/primitives/textStyles'
import {percentageOf} from './membership'

/** How complete a profile is: red below half, yellow from there, green when it is complete. */
export function ProfilScore({score, entity, right = 0}: {score?: number; entity?: number; right?: number}) {
  const {getDico} = useDictionary()
  // A missing score counts as 0 and is shown in red. Since the percentage is rounded down, 0.999
  // becomes 99 and stays yellow; green needs the full 100.
  const percentage = percentageOf(score)
  const color = percentage === 100 ? STYLES.GREEN : percentage >= 50 ? STYLES.YELLOW : STYLES.RED
  return (
    <View style={[styles.score, {marginRight: right}]}>
      <View>
        <PrimaryText size={27} color={color}>{`${percentage}%`}</PrimaryText>
        <PrimaryText size={17} color={color} fontFamily={STYLES.FONT_AVERTA_DEMO}>
          {getDico('completed')}
        </PrimaryText>
      </View>
      <View style={[styles.symbol, {borderColor: color}]}>
        <Icon name={entity === 1 ? 'IconMan' : 'IconWoman'} size={16} color={color} />
      </View>
    </View>
  )
}

/**
 * A missing flag counts as no match, so a profile without it gets the warning.
 */
type Fit = {matchAgeCriteria?: boolean}

/** Explains that the viewer's own age filter prevents this member from contacting them. */
export const ProfilAlertAgeCriteria = memo(function ProfilAlertAgeCriteria(props: {profil: Fit; fromProfil?: Fit}) {
  const {getDico} = useDictionary()
  // One match is enough to hide the warning, whether it is found on profil or on fromProfil. The
  // second is optional, and without it the first decides alone.
  if (props.profil.matchAgeCriteria || props.fromProfil?.matchAgeCriteria) return null
  return (
    <View style={styles.alert}>
      <SmallText color={STYLES.BLUE}>{getDico('profil_not_match_age_info')}</SmallText>
      <SmallText color={STYLES.BLUE}>{getDico('profil_upgrade_to_discuss')}</SmallText>
    </View>
  )
})

const styles = StyleSheet.create({
  score: {flexDirection: 'row', alignItems: 'flex-start'},
  symbol: {marginTop: 10, padding: 2, borderWidth: 2, borderRadius: 5},
  alert: {
    marginHorizontal: 24,
    marginVertical: 22,
    paddingVertical: 23,
    paddingLeft: 52,
    paddingRight: 40,
    borderRadius: 8,
    backgroundColor: hex2rgba(STYLES.BLUE, 0.1),
  },
})
