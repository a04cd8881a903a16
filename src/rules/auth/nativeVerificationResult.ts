import {
  adultVerificationCompleteInput,
  type AdultVerificationCompleteInput,
} from '@/contract/adultVerification'
import { parsedUrl } from '@/rules/parsedUrl'
import { recordOf } from '@/rules/recordOf'
import { parsedJson } from '../parsedJson'

/** The result of an identity check in the app. The service still has to confirm a completed one. */
export type VerificationResult = AdultVerificationCompleteInput | 'incomplete'

const completedResult = (merchantUid: string, impUid: unknown) =>
  adultVerificationCompleteInput.safeParse({ merchantUid, impUid }).data

const REQUIRED_PARAMETERS = ['vorda_merchant_uid', 'merchant_uid', 'imp_uid', 'success']
const OPTIONAL_PARAMETERS = ['imp_success', 'error_code', 'error_msg']

/** Reads the result from the callback address. Returns null for any other address. */
export function nativeVerificationReturn(
  address: string,
  callback: string,
  merchantUid: string,
): VerificationResult | null {
  const url = parsedUrl(address)
  const callbackUrl = parsedUrl(callback)
  if (!url || !callbackUrl || url.origin !== callbackUrl.origin || url.pathname !== callbackUrl.pathname)
    return null

  const { searchParams } = url
  const count = (name: string) => searchParams.getAll(name).length
  const wellFormed =
    !(url.hash || url.username || url.password) &&
    REQUIRED_PARAMETERS.every(name => count(name) === 1) &&
    OPTIONAL_PARAMETERS.every(name => count(name) <= 1)
  const hasPassed =
    searchParams.get('vorda_merchant_uid') === merchantUid &&
    searchParams.get('merchant_uid') === merchantUid &&
    searchParams.get('success') === 'true' &&
    (searchParams.get('imp_success') ?? 'true') === 'true' &&
    !searchParams.has('error_code')
  return (
    (wellFormed && hasPassed && completedResult(merchantUid, searchParams.get('imp_uid'))) || 'incomplete'
  )
}

const MAX_MESSAGE_LENGTH = 2048

const KEYS = ['status', 'merchantUid', 'impUid']

/**
 * Refuses unknown and repeated keys, because parsers differ in which repeated key they use. Also refuses
 * escapes, which could hide a key.
 */
function isExact(data: string): boolean {
  const keys = Array.from(data.matchAll(/"([^"]*)"\s*:/g), ([, key = '']) => key)
  const allKnown = keys.every(key => KEYS.includes(key))
  return allKnown && new Set(keys).size === keys.length && !data.includes('\\')
}

/** Reads a message that the page posted. Returns null when it is invalid or belongs to another attempt. */
export function nativeVerificationMessage(data: string, merchantUid: string): VerificationResult | null {
  const message = data.length <= MAX_MESSAGE_LENGTH ? recordOf(parsedJson(data)) : null
  const isAttempt = adultVerificationCompleteInput.shape.merchantUid.safeParse(merchantUid).success
  if (!message || !isAttempt || !isExact(data) || message.merchantUid !== merchantUid) return null
  if (message.status === 'incomplete') return 'incomplete'
  return (message.status === 'complete' && completedResult(merchantUid, message.impUid)) || null
}
