export interface BoldRun {
  text: string
  kind: 'regular' | 'bold' | 'break'
}

/** The parts of a text with `<b>`, `</b>`, `<br>` and `<br/>`. Only the part right after `<b>` is bold. */
export function boldRunsOf(text: string) {
  const tokens = text.split(/(<\/?b>|<br\/?>)/).filter(Boolean)
  return tokens.flatMap((token, place): BoldRun[] => {
    if (token === '<b>' || token === '</b>') return []
    if (token === '<br>' || token === '<br/>') return [{text: '\n', kind: 'break'}]
    return [{text: token, kind: tokens[place - 1] === '<b>' ? 'bold' : 'regular'}]
  })
}

interface LinkRun {
  text: string
  /** Set for a link. Empty for a link without an address. */
  address?: string
}

/** An anchor whose address is in single quotes, or a bare `<a>`. An anchor with double quotes stays plain text. */
const ANCHOR = /<a(?:\s+(?:[^>]*?\s)?href='([^']*)'[^>]*)?>([^<]+)<\/a>/g

/** The parts of a text with anchors. */
export function linkRunsOf(text: string) {
  const runs: LinkRun[] = []
  let end = 0
  for (const {0: anchor, 1: address = '', 2: words = '', index} of text.matchAll(ANCHOR)) {
    runs.push({text: text.slice(end, index)}, {text: words, address})
    end = index + anchor.length
  }
  return [...runs, {text: text.slice(end)}].filter(run => run.text)
}
