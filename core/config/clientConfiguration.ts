import type {DeviceStorage} from '#/core/config/deviceStorage'

/** The base URLs of the service's servers, by the path prefix that belongs to each. */
export interface ApiBases {
  v2: string
  v3: string
  v3k8s: string
  v4: string
  mobilePayment: string
}

export interface ClientConfigs {
  appname: string
  appversion?: string
  deviceOS?: string
  uniqueId?: string
  language?: string
  xmppDomain?: string
  xmppPort?: number
  xmppProtocol?: string
}

/** The name of this device's real-time connection. Calls use it too, since the service sends their events there. */
export const resourceOf = ({deviceOS, uniqueId}: ClientConfigs) => `${deviceOS}-${uniqueId}-v2`

export type Dispatch = (action: {type: string}) => unknown

class ConfigFactory {
  constructor(
    readonly storage: DeviceStorage,
    readonly proxy: ApiBases,
    public configs: ClientConfigs | undefined,
    readonly dispatch: Dispatch,
  ) {}
}

/**
 * What every request needs: the device's storage, the base URLs, the data about the app, and the store's `dispatch`.
 */
export class ClientConfiguration {
  static instance?: ClientConfiguration
  static initilized = false

  fac?: ConfigFactory

  static getInstance() {
    ClientConfiguration.instance ??= new ClientConfiguration()
    return ClientConfiguration.instance
  }

  /** Only the first call has an effect. */
  load(storage: DeviceStorage, proxy: ApiBases, configs: ClientConfigs | undefined, dispatch: Dispatch) {
    if (ClientConfiguration.initilized) return
    this.fac = new ConfigFactory(storage, proxy, configs, dispatch)
    ClientConfiguration.initilized = true
  }

  private get held() {
    if (!this.fac) throw new Error('The client configuration was asked before it was loaded.')
    return this.fac
  }

  getStorage() {
    return this.held.storage
  }

  getProxy() {
    return this.held.proxy
  }

  getConfigs() {
    return this.held.configs
  }

  /** The sister app has none. */
  hasVirtualDates() {
    return this.held.configs?.appname.toLowerCase() !== 'quorisant'
  }

  getDispatch() {
    return this.held.dispatch
  }

  getToken() {
    return this.held.storage.getItem('token')
  }

  getPuk() {
    return this.held.storage.getItem('puk')
  }

  /** Creates a new record instead of changing the old one, which callers may still hold. */
  setConfigs(changes: Partial<ClientConfigs>) {
    const {held} = this
    if (held.configs) held.configs = {...held.configs, ...changes}
  }
}

/**
 * The device's storage for the core: the one that the client was started with. It differs from `deviceStorage` if
 * several phones run in one process.
 */
export const clientStorage = () => ClientConfiguration.getInstance().getStorage()
