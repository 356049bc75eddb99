/*
 * Confirms that the password was changed and offers a button that opens Home.
 */
import {View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {BodyText, STYLES} from '#/app/ui/kit/uiKit'
import {Card, MainButton} from '../codes/pieces'
import {ResetStep} from './ResetStep'

export function ChangeNewPasswordSuccess({navigation}: ScreenProps<'ChangeNewPasswordSuccess'>) {
  const {getDico} = useDictionary()
  // The first sentence is shown in bold, the second below it in plain type, both without their
  // full stop. "Done. Log in." gives "Done" and " Log in", hence the trim; a text without a full
  // stop leaves advice as ''. Anything after a second full stop is dropped.
  const [news, advice = ''] = getDico('you_can_login_with_new_password').split('.')
  return (
    <ResetStep title={getDico('change_pass_success')} goBack={navigation.goBack}>
      <Card>
        <View>
          <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_B}>
            {news}
          </BodyText>
          <BodyText textAlign="center">{advice.trim()}</BodyText>
        </View>
        <MainButton text={getDico('login')} onPress={() => navigation.navigate('Home')} />
      </Card>
    </ResetStep>
  )
}
