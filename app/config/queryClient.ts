import {QueryClient} from '@tanstack/react-query'
import {onMemberLeft} from '#/core/store/memberLeft'

/** The cache of what screens load for themselves. It is emptied when the member leaves. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      // Coming back to the app must not replace what the member is reading with a spinner.
      refetchOnWindowFocus: false,
      // A failure shows after a second.
      retry: 1,
      // A member and its contact request refer to each other: comparing them would never end.
      structuralSharing: false,
      // Without a network a request fails and says so, instead of waiting.
      networkMode: 'always',
    },
    mutations: {networkMode: 'always'},
  },
})

onMemberLeft(() => queryClient.clear())
