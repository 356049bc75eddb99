import {QueryClient} from '@tanstack/react-query'
import {onMemberLeft} from '#/core/store/memberLeft'

/** Caches the data that screens load themselves. It is cleared when the member leaves. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      // Returning to the app must not replace what the member is reading with a spinner.
      refetchOnWindowFocus: false,
      // With one retry, a failure is shown after a second.
      retry: 1,
      // A member and its contact request refer to each other, so comparing them would never end.
      structuralSharing: false,
      // Without a network a request fails at once instead of waiting.
      networkMode: 'always',
    },
    mutations: {networkMode: 'always'},
  },
})

onMemberLeft(() => queryClient.clear())
