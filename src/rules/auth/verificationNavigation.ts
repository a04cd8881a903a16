import { nativeVerificationExternalUrl } from './nativeVerificationExternalUrl'
import { nativeVerificationReturn, type VerificationResult } from './nativeVerificationResult'

type VerificationNavigation =
  | Readonly<{ kind: 'load' | 'refuse' }>
  | Readonly<{ kind: 'return'; result: VerificationResult }>
  /** `url` opens the carrier's app, which continues the check. */
  | Readonly<{ kind: 'app'; url: string }>

/** Decides what happens when the identity check's page navigates to `address`. */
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
