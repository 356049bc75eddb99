import type {Client} from '@xmpp/client'
import {appVersionOperations} from '#/core/api/operations/appVersion'
import {blockingOperations} from '#/core/api/operations/blocking'
import {callsOperations} from '#/core/api/operations/calls'
import {campaignsOperations} from '#/core/api/operations/campaigns'
import {cardPaymentsOperations} from '#/core/api/operations/cardPayments'
import {discoveryOperations} from '#/core/api/operations/discovery'
import {ephemeralPicturesOperations} from '#/core/api/operations/ephemeralPictures'
import {gifsOperations} from '#/core/api/operations/gifs'
import {invitationsOperations} from '#/core/api/operations/invitations'
import {membershipOperations} from '#/core/api/operations/membership'
import {messagesOperations} from '#/core/api/operations/messages'
import {myProfileOperations} from '#/core/api/operations/myProfile'
import {notificationsOperations} from '#/core/api/operations/notifications'
import {passwordsOperations} from '#/core/api/operations/passwords'
import {profilesOperations} from '#/core/api/operations/profiles'
import {purchasesOperations} from '#/core/api/operations/purchases'
import {referenceOperations} from '#/core/api/operations/reference'
import {searchOperations} from '#/core/api/operations/search'
import {sessionOperations} from '#/core/api/operations/session'
import {settingsOperations} from '#/core/api/operations/settings'
import {signUpOperations} from '#/core/api/operations/signUp'
import {supportOperations} from '#/core/api/operations/support'
import {verificationOperations} from '#/core/api/operations/verification'
import {virtualDatesOperations} from '#/core/api/operations/virtualDates'
import {ClientConfiguration} from '#/core/config/clientConfiguration'

const operations = {
  ...appVersionOperations,
  ...blockingOperations,
  ...callsOperations,
  ...campaignsOperations,
  ...cardPaymentsOperations,
  ...discoveryOperations,
  ...ephemeralPicturesOperations,
  ...gifsOperations,
  ...invitationsOperations,
  ...membershipOperations,
  ...messagesOperations,
  ...myProfileOperations,
  ...notificationsOperations,
  ...passwordsOperations,
  ...profilesOperations,
  ...purchasesOperations,
  ...referenceOperations,
  ...searchOperations,
  ...sessionOperations,
  ...settingsOperations,
  ...signUpOperations,
  ...supportOperations,
  ...verificationOperations,
  ...virtualDatesOperations,
}

type Facade = VelunoraClient & typeof operations

/**
 * The only object through which the app talks to the service. It has an operation for each server call, and the client
 * for real time.
 */
export class VelunoraClient {
  static instance?: Facade
  private static xmppConnect?: () => Promise<unknown>

  readonly configuration = ClientConfiguration.getInstance()
  private xmpp: Client | null = null

  /** The first call also opens the real-time connection, if somebody is signed in. */
  static getInstance() {
    if (!VelunoraClient.instance) {
      const facade = new VelunoraClient()
      // Throws until the configuration is loaded. No instance is kept then, so the next call tries again.
      facade.configuration.getStorage()
      VelunoraClient.instance = Object.assign(facade, operations)
      VelunoraClient.xmppConnect?.()
    }
    return VelunoraClient.instance
  }

  /** The real-time layer registers itself here. Importing it would be circular, since it needs this facade. */
  static registerXmppConnect(connect: () => Promise<unknown>) {
    VelunoraClient.xmppConnect = connect
    if (VelunoraClient.instance) connect()
  }

  getXmppClient() {
    return this.xmpp
  }

  setXmppClient(client: Client | null) {
    this.xmpp = client
  }

  getName() {
    return 'velunora-client '
  }
}
