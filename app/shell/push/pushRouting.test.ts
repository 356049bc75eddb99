/*
 * Runs `movesOfPush` on a table of pushes. Each row gives only the fields of the push and of its
 * opener that differ from a common base, then the exact moves expected. The base is a push about
 * member 9, sent to member 1, who is premium and on the Search screen. Since whole arrays are
 * compared, an extra move or a changed order also fails a row.
 */
import {movesOfPush, type Opener, type PushPayload} from './pushRouting'

const profile = (how: string, more = {}) => [how, 'Profile', {uuid: 9, ...more}]
/**
 * The push carries strings and the moves carry numbers: '55' becomes 55, and '9' becomes 9.
 */
const chat = (how: string, fromPush: string) => [how, 'Chat', {threadId: 55, uuid: 9, guest: null, fromPush}]
const list = (name: string) => ['navigate', name]
const invitation = (hideAction: boolean) => ({showInvitationInfo: false, hideAction})
const viaMessages = [list('Messages'), chat('navigate', 'nestedNavigate')]

// A row can also unset a field, as the spread lets `userId: undefined` replace the base's '9'. The
// uuid is then 0, and a list opens instead of a profile.
test.each<[PushPayload, Partial<Opener>, unknown[]]>([
  [{tag: 'smile'}, {}, [profile('navigate')]],
  [{tag: 'visit'}, {screen: 'Profile'}, [profile('replace')]],
  [{tag: 'visit'}, {premium: false}, [list('Notifications')]],
  [{tag: 'smile', userId: ''}, {}, [list('Notifications')]],
  [{tag: 'cr_received'}, {}, [profile('navigate', invitation(true))]],
  [{tag: 'cr_accepted', deeplink: 'Discussion'}, {screen: 'Profile'}, [profile('push', invitation(false))]],
  [{tag: 'cr_received'}, {premium: false}, [list('Demandes')]],
  [{tag: 'message'}, {}, viaMessages],
  [{tag: 'message'}, {screen: 'Messages'}, [chat('navigate', 'navigate')]],
  [{tag: 'message'}, {screen: 'Chat', activeChat: 8}, [chat('replace', 'replace')]],
  [{tag: 'message'}, {screen: 'Chat', activeChat: 9}, []],
  [{tag: 'message'}, {premium: false}, [list('Messages')]],
  [{tag: 'smile', deeplink: 'Discussion'}, {}, [profile('navigate'), ...viaMessages]],
  [{tag: 'message', filter: 'visit'}, {}, [profile('navigate')]],
  [{tag: 'like'}, {premium: false}, [profile('navigate')]],
  [{tag: 'like', userId: undefined}, {}, [list('Demandes')]],
  [{deeplink: 'Demande'}, {}, [list('Demandes')]],
  [{deeplink: 'Inbox'}, {}, [list('Messages')]],
  [{deeplink: 'Notifications'}, {}, [list('Notifications')]],
  [{deeplink: 'MonProfil', recipientId: '0', recipientid: '1'}, {}, [list('MyAccountTab')]],
  [{deeplink: 'Discussion'}, {}, []],
  [{tag: 'message', deeplink: ''}, {}, []],
  [{tag: 'message', recipientId: '2'}, {}, []],
  [{tag: 'message', recipientId: '2', deeplink: 'AddPhoto'}, {}, [list('BlurPhoto')]],
  [{tag: 'message', deeplink: 'AddPhoto'}, {screen: 'Call'}, []],
])('the target of the push %j, opened by %j', (payload, opener, moves) => {
  // 'Any' opens no list by itself, but it can't be left out: a push with an empty deeplink gives
  // no moves.
  expect(
    movesOfPush(
      {deeplink: 'Any', userId: '9', recipientId: '1', threadId: '55', ...payload},
      {uuid: 1, premium: true, screen: 'Search', activeChat: 0, ...opener},
    ),
  ).toEqual(moves)
})
