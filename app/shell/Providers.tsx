/*
 * Wraps the app's content in the query client, the Redux store and the gesture root, from outside
 * to inside. The store comes from the caller, while the query client is imported ready-made.
 */
import {QueryClientProvider} from '@tanstack/react-query'
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {Provider} from 'react-redux'
import {GestureRoot} from '#/app/boot/GestureRoot'
import {queryClient} from '#/app/config/queryClient'
import type {configureApplicationStore} from '#/core/store/configureApplicationStore'

export type AppStore = ReturnType<typeof configureApplicationStore>['appStore']

/** The contexts that every screen needs. */
export function Providers({store, children}: {store: AppStore; children: ReactNode}) {
  return (
    <QueryClientProvider client={queryClient}>
      <Provider store={store}>
        <GestureRoot style={styles.fill}>{children}</GestureRoot>
      </Provider>
    </QueryClientProvider>
  )
}

/**
 * Lets the gesture root take the whole height of its parent.
 */
const styles = StyleSheet.create({fill: {flex: 1}})
