export interface Clipboard {
  /** Empty when there is no text, or none that the member lets the app see. */
  getText(): Promise<string>
  setText(text: string): Promise<void>
}

let ownText = ''
const ownClipboard = {
  readText: async () => ownText,
  async writeText(text: string) {
    ownText = text
  },
}

/** Browsers give no clipboard to pages that were loaded without https. */
const system = () => (typeof document === 'undefined' ? ownClipboard : (navigator.clipboard as Clipboards | undefined))
type Clipboards = typeof ownClipboard

export const clipboard: Clipboard = {
  getText: async () =>
    (await system()
      ?.readText()
      .catch(() => '')) ?? '',
  async setText(text) {
    const clipboard = system()
    if (!clipboard) throw new Error('The browser keeps its clipboard from this page')
    await clipboard.writeText(text)
  },
}
