import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {checkAppQuorisant, fromNowAtTime, getAppname, truncate} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {NavigationService, openPlans} from '#/app/navigation/appNavigation'
import {
  Avatar,
  BtnTextWhite,
  CaptionText,
  Centered,
  Glyph,
  guestOf,
  Icon,
  Image,
  Row,
  SmallText,
  SPACING,
  STYLES,
  Touchable,
  usePresence,
} from '#/app/ui/kit/uiKit'
import type {Notification} from '#/core/model/notification'
import {readNotification} from '#/core/store/actions/notifications'
import {thumbnailOf} from '../members'
import {NotificationMenu} from './NotificationMenu'
import {hasMenu, wordsOf} from './notificationRules'

interface NotificationItemProps {
  item: Notification
  hasBanner: boolean
  premium: boolean
  /** The entity of the signed-in member. */
  entity: number
}

const PICTURE = 40

export const NotificationItem = memo(function NotificationItem(props: NotificationItemProps) {
  const {item, premium, entity} = props
  const {from} = item
  const store = useAppStore()

  function open() {
    const state = store.getState()
    if (!item.isRead) {
      const ids = {
        id: item.id ?? 0,
        fromId: from?.uuid ?? 0,
        toId: state.sharedInfo.uuid ?? 0,
        objectId: item.object_id,
      }
      store.dispatch(readNotification({...ids, notificationType: item.kind, subType: item.child_kind}))
    }
    if (!from?.uuid) NavigationService.navigate('MyAccountTab')
    else if (entity === 1 && !premium) openPlans(state)
    else NavigationService.navigate('Profile', {uuid: from.uuid, guest: guestOf(from)})
  }

  return (
    <>
      {props.hasBanner && <SubscriptionBanner onPress={() => openPlans(store.getState())} />}
      <View testID="notification" style={[styles.row, !item.isRead && styles.unread]}>
        <Touchable onPress={open} style={styles.body}>
          <Picture {...props} />
          <Words item={item} premium={premium} />
        </Touchable>
        {premium && hasMenu(item) && (
          <View style={styles.menu}>
            <NotificationMenu item={item} isWoman={entity === 2} />
          </View>
        )}
      </View>
    </>
  )
})

function Picture({item: {from}, premium, entity}: NotificationItemProps) {
  if (!from) {
    const icon = checkAppQuorisant()
      ? require('#/assets/images/quorisant/favicon.png')
      : require('#/assets/images/velunora/favicon.png')
    return <Image source={icon} accessibilityLabel="velunora-icon" style={styles.appIcon} />
  }
  return (
    <Avatar
      accessibilityLabel="avatar"
      thumbnail={thumbnailOf(from, PICTURE)}
      size={PICTURE}
      borderRadius={8}
      blurRadius={premium ? 0 : 6}
      entity={entity === 1 ? 2 : 1}
      isHijab={from.isHijab}
      cachedImage={false}
    />
  )
}

function nameOf({kind, from}: Notification, premium: boolean) {
  if (kind === 'report' || !from?.name) return getAppname()
  return premium ? from.name : truncate(from.name, 3)
}

function Words({item, premium}: Pick<NotificationItemProps, 'item' | 'premium'>) {
  const {getDico} = useDictionary()
  const {subject, hasSmile, isQuoted, verdict} = wordsOf(item)
  const isPresent = usePresence(item.from ?? {}) > 0
  const isRefused = verdict === 'photo_refused'
  return (
    <View style={styles.words}>
      <Row style={styles.line}>
        {item.from && <View style={[styles.dot, isPresent && styles.present]} />}
        <CaptionText color={STYLES.GRAY_COLOR_10}>{fromNowAtTime(item.time, getDico)}</CaptionText>
      </Row>
      <SmallText fontFamily={item.isRead ? STYLES.FONT_WORKSANS_R : STYLES.FONT_WORKSANS_SB}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} color={STYLES.PASTEL_GREEN_23}>
          {`${nameOf(item, premium)} `}
        </SmallText>
        {subject && getDico(subject, {name: item.from?.name ?? ''})}
        {hasSmile && (
          <View style={styles.smile}>
            <Icon name="EmojiSmile" width={16} height={16} />
          </View>
        )}
      </SmallText>
      {isQuoted && item.desc ? <SmallText style={styles.quote}>{item.desc}</SmallText> : null}
      {verdict && (
        <Row alignItems="flex-start" style={styles.line}>
          <Centered style={[styles.mark, isRefused && styles.refused]}>
            {isRefused ? (
              <BtnTextWhite aria-hidden size={11} lineHeight={16}>
                {'!'}
              </BtnTextWhite>
            ) : (
              <Glyph name="check" size={11} color={STYLES.WHITE} />
            )}
          </Centered>
          <SmallText style={styles.words}>{(isRefused && item.refuseReason) || getDico(verdict)}</SmallText>
        </Row>
      )}
    </View>
  )
}

function SubscriptionBanner({onPress}: {onPress: () => void}) {
  const {getDico} = useDictionary()
  return (
    <Touchable onPress={onPress} style={styles.banner}>
      <SmallText fontFamily={STYLES.FONT_WORKSANS_M} style={styles.words}>
        {getDico('notification_subscription_banner')}
      </SmallText>
      <View style={styles.pill}>
        <BtnTextWhite>{getDico('i_subscribe')}</BtnTextWhite>
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', borderBottomWidth: 1, borderColor: STYLES.BORDER_COLOR_1, backgroundColor: STYLES.WHITE},
  unread: {backgroundColor: STYLES.PASTEL_GREEN_8},
  body: {
    flex: 1,
    flexDirection: 'row',
    gap: SPACING.SPACE_12,
    paddingVertical: SPACING.SPACE_16,
    paddingHorizontal: 20,
  },
  menu: {paddingTop: SPACING.SPACE_24, paddingRight: 20},
  appIcon: {width: PICTURE, height: PICTURE, borderRadius: 8, backgroundColor: STYLES.PASTEL_GREEN_13},
  words: {flex: 1, gap: 2},
  quote: {fontStyle: 'italic'},
  line: {gap: 6},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: STYLES.BORDER_COLOR_2},
  present: {backgroundColor: STYLES.PASTEL_GREEN_1},
  smile: {paddingLeft: SPACING.SPACE_4, transform: [{translateY: 3}]},
  mark: {width: 16, height: 16, marginTop: 2, borderRadius: 8, backgroundColor: STYLES.PASTEL_GREEN_1},
  refused: {backgroundColor: STYLES.RED_COLOR_2},
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SPACE_12,
    margin: SPACING.SPACE_12,
    padding: SPACING.SPACE_16,
    borderRadius: 16,
    backgroundColor: STYLES.ORANGE_COLOR_3,
  },
  pill: {
    paddingVertical: 8,
    paddingHorizontal: SPACING.SPACE_16,
    borderRadius: 20,
    backgroundColor: STYLES.PASTEL_GREEN_2,
  },
})
