/** Adds an opacity to a colour of three or six hexadecimal digits. Any other colour is returned unchanged. */
export function hex2rgba(colour: string, alpha = 1) {
  if (!/^#([0-9a-f]{3}|[0-9a-f]{6})$/i.test(colour)) return colour
  const digits = colour.length === 4 ? colour.slice(1).replace(/./g, digit => digit + digit) : colour.slice(1)
  return `rgba(${channelsOf(digits)!.join(',')}, ${alpha})`
}

function channelsOf(colour: string) {
  const [, ...channels] = colour.match(/^#?([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i) ?? []
  return channels.length ? channels.map(channel => Number.parseInt(channel, 16)) : undefined
}

/** `count` colours, in even steps from the first to the last. */
export function splitGradient(from: string, to: string, count: number) {
  const [first, last] = [channelsOf(from), channelsOf(to)]
  if (!first || !last) return []
  return Array.from({length: count}, (_, step) => {
    const part = step / (count - 1)
    const mixed = first.map((channel, index) => Math.round(channel * (1 - part) + last[index]! * part))
    return `#${mixed.map(channel => channel.toString(16).padStart(2, '0')).join('')}`
  })
}

const GRADIENTS = [
  {from: '#00C1FF', to: '#2524FF', angle: 45},
  {from: '#FF59F4', to: '#FF5978', angle: 45},
  {from: '#FFCD3A', to: '#FF905A', angle: 43},
  {from: '#FF3359', to: '#FF7A2D', angle: -135},
].map(({from, to, angle}) => ({
  colors: [from, to],
  backgroundImage: `linear-gradient(${angle}deg, ${from} 0%, ${to} 100%)`,
  backColor: to,
}))

export const randomGadientColor = () => GRADIENTS[Math.floor(Math.random() * GRADIENTS.length)]!

/** The colour of the dot that shows the state of the chat: connected, reconnecting (null), or disconnected. */
export function getOnlineStateStyle(state?: boolean | null) {
  const backgroundColor = state === null ? '#FFC620' : state === true ? '#24CF5F' : '#FF0020'
  return {width: 10, height: 10, borderRadius: 5, marginLeft: 16, backgroundColor}
}
