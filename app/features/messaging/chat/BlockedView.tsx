/*
 * Fills the place of the message list with a lock, a sentence naming the partner and a button that
 * leads back.
 */
import {capitalize} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {EmptyState, Icon, IconInCircleBox, STYLES} from '#/app/ui/kit/uiKit'

/** Shown instead of the messages when the member may not write. */
export function BlockedView({name, onBack}: {name?: string; onBack: () => void}) {
  const {getDico} = useDictionary()
  // The sentence needs a name to fill in, so a single space stands in for it while the name is
  // unknown.
  return (
    <EmptyState
      picture={
        <IconInCircleBox color={STYLES.PASTEL_GREEN_5} style={{width: 80, height: 80, borderRadius: 40}}>
          <Icon name="IconCommentLock" size={32} color={STYLES.PASTEL_GREEN_19} />
        </IconInCircleBox>
      }
      text={name ? getDico('you_cannot_write_to', {receiverName: name}) : ' '}
      action={{title: capitalize(getDico('return')), onPress: onBack}}
    />
  )
}
