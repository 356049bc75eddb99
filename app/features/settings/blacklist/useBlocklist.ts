/*
 * Keeps the loaded members, the state of the page requests and the key of the member being
 * unblocked. Both kinds of request write their results back through the callbacks of
 * `useRequestOutcome`. They meet in `nextStart`, which a loaded page moves forward and an
 * unblocking moves back.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useAppSelector, useRequestOutcome} from '#/app/hooks/appHooks'
import {getBlocklist, removeBlocklist} from '#/core/store/actions/blocking'

export type Entry = Parameters<typeof removeBlocklist>[0]

const PAGE_SIZE = 40

export const keyOf = (entry: Entry) => String(entry.profil.uuid)

/**
 * A repeated key keeps its first place but takes the later entry, so a, b, a becomes a, b with the
 * newer a.
 */
const withoutRepeats = (entries: Entry[]) => [...new Map(entries.map(entry => [keyOf(entry), entry])).values()]

/** Loads the blocked members page by page. */
export function useBlocklist() {
  const [entries, setEntries] = useState<Entry[]>([])
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const [leaving, setLeaving] = useState<string>()
  const isUnblocking = useAppSelector(state => state.unblockPerson.isFetching)
  const nextStart = useRef(0)

  const ask = useRequestOutcome('blacklist', {
    onSuccess({data}) {
      const page = Array.isArray(data) ? data : (data?.blocklist ?? [])
      // Moves by whole pages: after two pages the start is 80, and one unblocking makes it 79.
      nextStart.current += PAGE_SIZE
      setEntries(shown => withoutRepeats([...shown, ...page]))
      setStatus('loaded')
    },
    onFailure: () => setStatus('failed'),
  })

  const remove = useRequestOutcome('unblockPerson', {
    onSuccess({uuid}) {
      // All members after this one have moved up by one.
      nextStart.current = Math.max(0, nextStart.current - 1)
      setEntries(shown => shown.filter(entry => keyOf(entry) !== String(uuid)))
      setLeaving(undefined)
    },
    onFailure: () => setLeaving(undefined),
  })

  function loadMore() {
    setStatus('loading')
    ask(getBlocklist({start: nextStart.current, size: PAGE_SIZE}))
  }

  function reload() {
    nextStart.current = 0
    setEntries([])
    loadMore()
  }

  function unblock(entry: Entry) {
    setLeaving(keyOf(entry))
    remove(removeBlocklist(entry))
  }

  // `reload` is a new function at each render; the effect event lets the effect call it on mount
  // without listing it as a dependency.
  const start = useEffectEvent(reload)
  useEffect(() => start(), [])

  return {entries, status, leaving, isUnblocking, loadMore, reload, unblock}
}
