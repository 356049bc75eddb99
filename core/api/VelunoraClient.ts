import type {Client} from '@xmpp/client'
import {ClientConfiguration} from '#/core/config/clientConfiguration'
import {accountOperations} from './operations/account'
import {callsOperations} from './operations/calls'
import {discoveryOperations} from './operations/discovery'
import {invitationsOperations} from './operations/invitations'
import {messagingOperations} from './operations/messaging'
import {ownProfileOperations} from './operations/ownProfile'
import {paymentsOperations} from './operations/payments'
import {preferencesOperations} from './operations/preferences'
import {profileOperations} from './operations/profile'
import {referenceOperations} from './operations/reference'
import {sessionOperations} from './operations/session'
import {supportOperations} from './operations/support'

const operations = {
  ...accountOperations,
  ...callsOperations,
  ...discoveryOperations,
  ...invitationsOperations,
  ...messagingOperations,
  ...ownProfileOperations,
  ...paymentsOperations,
  ...preferencesOperations,
  ...profileOperations,
  ...referenceOperations,
  ...sessionOperations,
  ...supportOperations,
}

type Facade = VelunoraClient & typeof operations

/** The one object through which the app talks to the service: an operation for each server call, and the chat's client. */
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

  /** The real-time layer needs this facade, so it makes itself known here instead of being imported. */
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
