import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {getAppname} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, HeadingText, Icon, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {Card, MainButton} from '../codes/pieces'
import {Headline} from './VerificationPage'

const REASONS = [
  ['IconSecurity', 'security', 'secure_access_account'],
  ['IconAuthencity', 'authenticity', 'ensure_authenticity_account'],
  ['IconKeyHole', 'connection_speed', 'connect_faster_with_phone'],
] as const

/** Signing in by number needs a password, which members who signed up with Google, Apple or Facebook don't have. */
export const useHasPassword = () => useAppSelector(state => !state.monprofil.monprofil.signupBy)

/** The first step of both verifications. */
export function WhyVerify({picture, onAccept}: {picture: ReactNode; onAccept: () => void}) {
  const {getDico} = useDictionary()
  const hasPassword = useHasPassword()
  const reasons = REASONS.filter(([, title]) => hasPassword || title !== 'connection_speed')
  return (
    <>
      <Headline picture={picture} title={getDico('verify_your_account')} text={getDico('des_verify_your_account')} />
      {/* Above the reasons, which on a small phone would push it below the edge. */}
      <MainButton text={getDico('verify')} onPress={onAccept} />
      <Card>
        <HeadingText>{getDico('why_need_verify')}</HeadingText>
        {reasons.map(([icon, title, text]) => (
          <View key={title} style={styles.reason}>
            <Icon name={icon} />
            <View style={styles.texts}>
              <BodyText fontFamily={STYLES.FONT_WORKSANS_SB}>{getDico(title)}</BodyText>
              <SmallText>{getDico(text, {app_name: getAppname()})}</SmallText>
            </View>
          </View>
        ))}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({reason: {flexDirection: 'row', gap: SPACING.SPACE_12}, texts: {flex: 1}})
