import {ClientConfiguration} from '#/core/config/clientConfiguration'

type Operation = (...values: never[]) => Promise<unknown>

/** Creates an operation of the facade. Each call uses a new factory with the current configuration. */
export function operation<Calls extends object, Method extends keyof Calls>(
  Factory: new (config: ClientConfiguration) => Calls,
  method: Method,
): Calls[Method] {
  const run = async (...values: unknown[]) => {
    const factory = new Factory(ClientConfiguration.getInstance())
    return Reflect.apply(factory[method] as Operation, factory, values)
  }
  return run as Calls[Method]
}
