/**
 * The five base addresses of the client. Their prefixes have nothing in common with the paths that they replace, so that
 * a call to the wrong base, or one put together wrongly, finds nothing. Paths of outside services stay as they are.
 */
export const BASES = {
  v3k8s: {replaces: '/api/v3k8s', prefix: '/dates'},
  v3: {replaces: '/api/v3', prefix: '/extra'},
  v4: {replaces: '/api/v4', prefix: '/core'},
  mobilePayment: {replaces: '/mobile-payment', prefix: '/cards'},
  v2: {replaces: '/api', prefix: '/main'},
  outside: {replaces: '', prefix: ''},
}

export type Base = keyof typeof BASES

export const baseOf = (path: string) =>
  (Object.keys(BASES) as Base[]).find(base => path.startsWith(`${BASES[base].replaces}/`)) ?? 'outside'
