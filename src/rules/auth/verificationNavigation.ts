import { nativeVerificationExternalUrl } from './nativeVerificationExternalUrl'
import { nativeVerificationReturn, type VerificationResult } from './nativeVerificationResult'

type VerificationNavigation =
  | Readonly<{ kind: 'load' | 'refuse' }>
  | Readonly<{ kind: 'return'; result: VerificationResult }>
  /** The carrier's app goes on with the check. */
  | Readonly<{ kind: 'app'; url: string }>

/** What becomes of an address to which the page of the identity check leads. */
export function verificationNavigation(
  address: string,
  callback: string,
  merchantUid: string,
): VerificationNavigation {
  const result = nativeVerificationReturn(address, callback, merchantUid)
  if (result) return { kind: 'return', result }
  if (address === 'about:blank' || address.startsWith('https://')) return { kind: 'load' }
  const url = nativeVerificationExternalUrl(address)
  return url === null ? { kind: 'refuse' } : { kind: 'app', url }
}
