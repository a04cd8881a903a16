import { use } from 'react'
import { VordaContext, type Vorda } from './context/vordaContext'

/** Exported here for screens, which use them together with `useVorda`. */
export { formatMoney } from '@/copy/labels'
export { ClientError } from './http/ClientError'
export { progressRuntime } from './progress/progressRuntime'

/** Returns the viewer, the service's settings and the language. */
export function useVorda(): Vorda {
  const vorda = use(VordaContext)
  if (!vorda) throw new Error('VordaProvider required')
  return vorda
}
