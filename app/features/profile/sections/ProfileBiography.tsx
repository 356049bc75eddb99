/*
 * Shows the text passed as `bio` as a quotation with a translated title and an icon, inside the
 * shared card.
 */
import {View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {QUOTATION_CARD, Quotation} from './Quotation'

export function ProfileBiography({bio}: {bio: string}) {
  const {getDico} = useDictionary()
  return (
    <View style={QUOTATION_CARD}>
      <Quotation title={getDico('biography')} icon="IconBioEditProfile" text={bio} />
    </View>
  )
}
