import {type ComponentType, lazy} from 'react'

const pages: Record<string, ComponentType> = {
  kit: lazy(() => import('./KitPage').then(({KitPage}) => ({default: KitPage}))),
  theme: lazy(() => import('./ThemePage').then(({ThemePage}) => ({default: ThemePage}))),
}

/** The page that `?page=kit` or `?page=theme` shows in place of the app. */
export function devPage() {
  const name = typeof location === 'undefined' ? null : new URLSearchParams(location.search).get('page')
  return name && Object.hasOwn(pages, name) ? pages[name] : undefined
}
