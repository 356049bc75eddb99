/**
 * The union of all actions that a module's creators return. A reducer's `switch` over `action.type` narrows it.
 * `type MessageAction = ActionsOf<typeof import('../actions/messages')>`
 */
export type ActionsOf<Module> = {
  [Name in keyof Module]: Module[Name] extends (...args: never[]) => infer Built
    ? Extract<Built, {type: string}>
    : never
}[keyof Module]
