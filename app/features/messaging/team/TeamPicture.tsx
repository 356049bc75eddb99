import {checkAppQuorisant} from '#/app/helpers/appUtils'
import {Image} from '#/app/ui/kit/uiKit'

/** The brand's logo, in place of a member's photo. */
export const TeamPicture = ({size}: {size: number}) => (
  <Image
    source={
      checkAppQuorisant() ? require('#/assets/images/quorisant/icon.png') : require('#/assets/images/velunora/icon.png')
    }
    accessibilityLabel=""
    style={{width: size, height: size, borderRadius: 8}}
  />
)
