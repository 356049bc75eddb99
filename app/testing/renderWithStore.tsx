/*
 * Draws one component over the real root reducer without any middleware, so a dispatched action
 * changes the state and sets nothing else going. The caller gets the render result together with
 * the store and the list of recorded actions.
 */
import {QueryClient, QueryClientProvider} from '@tanstack/react-query'
import {render} from '@testing-library/react'
import type {ReactElement} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {Provider} from 'react-redux'
import {type Action, legacy_createStore as createStore} from 'redux'
import {rootReducer} from '#/core/store/rootReducer'

export const phoneMetrics = {
  insets: {top: 0, bottom: 0, left: 0, right: 0},
  frame: {x: 0, y: 0, width: 390, height: 844},
}

/**
 * Renders a small component with a store that starts with the given actions. No effects run: `sent` lists the actions
 * that would trigger them.
 */
export function renderWithStore(element: ReactElement, ...actions: Action[]) {
  const sent: Action[] = []
  const store = createStore((state: ReturnType<typeof rootReducer> | undefined, action: Action) => {
    sent.push(action)
    return rootReducer(state, action)
  })
  for (const action of actions) store.dispatch(action)
  // Drops Redux's own init action and the starting actions, but keeps what the component
  // dispatches while mounting. The array is emptied in place because the reducer goes on pushing
  // to it.
  sent.length = 0
  // With an infinite time the cache starts no clean-up timer that could outlive the test.
  const queries = new QueryClient({defaultOptions: {queries: {gcTime: Number.POSITIVE_INFINITY}}})
  const drawn = render(element, {
    wrapper: ({children}) => (
      <Provider store={store}>
        <QueryClientProvider client={queries}>
          <SafeAreaProvider initialMetrics={phoneMetrics}>{children}</SafeAreaProvider>
        </QueryClientProvider>
      </Provider>
    ),
  })
  return {...drawn, store, sent}
}
