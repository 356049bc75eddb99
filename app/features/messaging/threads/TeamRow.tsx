/*
 * Shows the team's messages as a single row above the conversations, with the first message's
 * title, its time and the number of unread ones. Messages and load flag come from one part of the
 * store and the unread count from another, so they can change independently. A message that is
 * already there is shown whatever the flag says.
 */
import {View} from 'react-native'
import {cutTo, getAppname} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {CaptionText, Name, Row, SmallText, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {TeamPicture} from '../team/TeamPicture'
import {PICTURE, rowStyles, SkeletonRow, UnreadCounter} from './listPieces'
import {oneLine, shortTime} from './threadRules'

const LONGEST_TITLE = 30

/** The row of the team's messages, shown as one conversation above the others. */
export function TeamRow({onPress}: {onPress: () => void}) {
  const {getDico} = useDictionary()
  // Takes the first entry as the latest, so the row depends on the newest message being first. It
  // is undefined for an empty list.
  const latest = useAppSelector(state => state.messages.serviceMessages[0])
  const isLoaded = useAppSelector(state => state.messages.isTeamLoaded)
  // A missing or non-numeric count becomes 0, which hides the counter and leaves the background
  // white.
  const unread = useAppSelector(state => Number(state.statistic.statistic?.messageService) || 0)
  // Keeps the row's place, so that it doesn't push the conversations down when the member is about to press one.
  if (!latest) return isLoaded ? null : <SkeletonRow />
  return (
    <Touchable
      testID="team-thread"
      onPress={onPress}
      style={[rowStyles.row, {backgroundColor: unread ? STYLES.YELLOW_2 : STYLES.WHITE}]}
    >
      <TeamPicture size={PICTURE} />
      <View style={rowStyles.fill}>
        <Row style={rowStyles.line}>
          <Name numberOfLines={1} style={rowStyles.shrinking}>
            {getDico('app_team', {appName: getAppname()})}
          </Name>
          <CaptionText style={rowStyles.time}>{shortTime(latest.createdAt)}</CaptionText>
        </Row>
        <Row style={rowStyles.line}>
          <SmallText numberOfLines={1} style={[rowStyles.fill, unread > 0 && rowStyles.unread]}>
            {cutTo(oneLine(latest.title ?? ''), LONGEST_TITLE)}
          </SmallText>
          <UnreadCounter count={unread} />
        </Row>
      </View>
    </Touchable>
  )
}
