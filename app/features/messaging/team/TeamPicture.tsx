import {Image} from 'expo-image'
import {checkAppQuorisant} from '#/app/config/appUtils'

/** The brand's sign, where a member would have a photo. */
export const TeamPicture = ({size}: {size: number}) => (
  <Image
    source={
      checkAppQuorisant() ? require('#/assets/images/quorisant/icon.png') : require('#/assets/images/velunora/icon.png')
    }
    accessibilityLabel=""
    style={{width: size, height: size, borderRadius: 8}}
  />
)
