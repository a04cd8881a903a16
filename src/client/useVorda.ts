import { use } from 'react'
import { VordaContext, type Vorda } from './context/vordaContext'

/** What screens use beside the context, so that they find it in one place. */
export { formatMoney } from '@/copy/labels'
export { ClientError } from './http/ClientError'
export { progressRuntime } from './progress/progressRuntime'

/** The person, the service's settings and the language. */
export function useVorda(): Vorda {
  const vorda = use(VordaContext)
  if (!vorda) throw new Error('VordaProvider required')
  return vorda
}
