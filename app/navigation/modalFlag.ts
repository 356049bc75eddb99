let isOpen = false

/**
 * Whether a modal layer is on screen: banners are then drawn above it, and screens hold their own prompts back.
 * Who opens a layer keeps the earlier value and puts it back, so that layers can lie on one another.
 */
export const modalFlag = {
  get: () => isOpen,
  set(open: boolean) {
    isOpen = open
  },
}
