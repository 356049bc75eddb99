import {useRef, useState} from 'react'
import type {LayoutChangeEvent} from 'react-native'
import {useTimer} from '#/app/hooks/appHooks'
import type {ProfileReaction} from '#/core/store/actions/invitations'

export type ReactionType = ProfileReaction['reactionType']

export const EMOJI = {like: 'EmojiLike', clap: 'EmojiClap', love: 'EmojiHeartEye'} as const

export interface FlyingEmojiItem {
  id: number
  type: ReactionType
  /** The start and end of the flight, from the top of the card. */
  from: number
  to: number
  left: number
  /** In milliseconds. */
  delay: number
  /** In degrees. */
  rotateZ: number
  size: number
}

const BURST = 15
const SWEEP_MS = 1000

const between = (least: number, most: number) => least + Math.floor(Math.random() * (most - least + 1))

/** The emoji that fly through a card. Finished ones are removed together, so that the card renders only once. */
export function useBursts() {
  const [flying, setFlying] = useState<FlyingEmojiItem[]>([])
  const {current: card} = useRef({width: 0, height: 0, lastId: 0, arrived: new Set<number>()})
  const sweep = useTimer()

  function onLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
    card.width = layout.width || card.width
    card.height = layout.height || card.height
  }

  function burst(type: ReactionType) {
    const added = Array.from({length: BURST}, () => {
      const size = between(24, 48)
      const way = {from: card.height, to: -size, left: between(0, card.width - size)}
      return {id: ++card.lastId, type, size, ...way, delay: between(0, 1000), rotateZ: between(-30, 30)}
    })
    setFlying(before => [...before, ...added])
  }

  function onExit(id: number) {
    card.arrived.add(id)
    sweep.start(SWEEP_MS, () => {
      const {arrived} = card
      card.arrived = new Set()
      setFlying(before => before.filter(emoji => !arrived.has(emoji.id)))
    })
  }

  return {flying, burst, onLayout, onExit}
}
