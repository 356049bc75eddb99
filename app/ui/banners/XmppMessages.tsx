import {useDispatch} from 'react-redux'
import {useAppSelector} from '#/app/hooks/store'
import {hideNonPremiumRestrict} from '#/core/store/actions/notices'
import {BannerOutlet} from './BannerOutlet'
import {NonPremiumRestrictModal} from './NonPremiumRestrictModal'
import {type Manner, useNews} from './useNews'

const OVER_THE_APP: Manner = {
  pace: {wayIn: 500, shownFor: 4000, wayOut: 500},
  // Until the member's own profile has loaded, the session holds the same fields.
  readerOf: ({monprofil: {monprofil}, sharedInfo}) => (monprofil.uuid ? monprofil : sharedInfo),
  quietScreens: ['Chat', 'Messages', 'Call'],
  tellsCallRequests: true,
  restartsForNews: true,
  keepsNewsUnderFlash: true,
}

const OVER_A_FULL_SCREEN: Manner = {
  pace: {wayIn: 300, shownFor: 4300, wayOut: 100},
  readerOf: ({sharedInfo}) => sharedInfo,
  quietScreens: ['Chat', 'Messages'],
  tellsCallRequests: false,
  restartsForNews: false,
  keepsNewsUnderFlash: false,
}

interface NotifierProps {
  /** Called in place of following the banner while the member lacks a required photo. */
  onCheckPhotoUser?: () => void
}

function Notifier({manner, onCheckPhotoUser}: NotifierProps & {manner: Manner}) {
  const dispatch = useDispatch()
  const {isOldest, isNewest} = useNews(manner, onCheckPhotoUser)
  const isRestricted = useAppSelector(state => state.showMessage.nonPremiumRestrict)
  const from = useAppSelector(state => state.showMessage.type)
  return (
    <>
      {/* Later notifiers are inside modal layers, which have outlets of their own. */}
      {isOldest && <BannerOutlet />}
      <NonPremiumRestrictModal
        visible={isNewest && isRestricted}
        from={from}
        onDismiss={() => dispatch(hideNonPremiumRestrict())}
      />
    </>
  )
}

/**
 * Shows flash messages and real-time news on every screen, above every dialog. The start screen mounts it. Of several
 * notifiers only the newest acts.
 */
export const XmppMessages = (props: NotifierProps) => <Notifier {...props} manner={OVER_THE_APP} />

/** The faster notifier of full-screen modals: the photo gallery and the questionnaire. */
export const Notification = (props: NotifierProps) => <Notifier {...props} manner={OVER_A_FULL_SCREEN} />
