/*
 * Does nothing, so that callers need no case for phones.
 */
import type {OtherTabs} from './otherTabs'

export const otherTabs: OtherTabs = {
  tellMember() {},
  onMember: () => () => {},
}
