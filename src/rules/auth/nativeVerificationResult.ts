import {
  adultVerificationCompleteInput,
  type AdultVerificationCompleteInput,
} from '@/contract/adultVerification'
import { parsedUrl } from '@/rules/parsedUrl'
import { recordOf } from '@/rules/recordOf'
import { parsedJson } from '../parsedJson'

/** The result of an identity check in the app. The service still has to confirm a completed one. */
export type VerificationResult = AdultVerificationCompleteInput | 'incomplete'

const completed = (merchantUid: string, impUid: unknown) =>
  adultVerificationCompleteInput.safeParse({ merchantUid, impUid }).data

const ONCE = ['vorda_merchant_uid', 'merchant_uid', 'imp_uid', 'success']
const AT_MOST_ONCE = ['imp_success', 'error_code', 'error_msg']

/** Reads the result from the callback address. Returns null for any other address. */
export function nativeVerificationReturn(
  address: string,
  callback: string,
  merchantUid: string,
): VerificationResult | null {
  const url = parsedUrl(address)
  const expected = parsedUrl(callback)
  if (!url || !expected || url.origin !== expected.origin || url.pathname !== expected.pathname) return null

  const { searchParams } = url
  const count = (name: string) => searchParams.getAll(name).length
  const wellFormed =
    !(url.hash || url.username || url.password) &&
    ONCE.every(name => count(name) === 1) &&
    AT_MOST_ONCE.every(name => count(name) <= 1)
  const passed =
    searchParams.get('vorda_merchant_uid') === merchantUid &&
    searchParams.get('merchant_uid') === merchantUid &&
    searchParams.get('success') === 'true' &&
    (searchParams.get('imp_success') ?? 'true') === 'true' &&
    !searchParams.has('error_code')
  return (wellFormed && passed && completed(merchantUid, searchParams.get('imp_uid'))) || 'incomplete'
}

const MAX_MESSAGE_LENGTH = 2048

const KEYS = ['status', 'merchantUid', 'impUid']

/**
 * Refuses unknown and repeated keys, because parsers differ in which repeated key they use. Also refuses
 * escapes, which could hide a key.
 */
function isExact(data: string): boolean {
  const written = Array.from(data.matchAll(/"([^"]*)"\s*:/g), ([, key = '']) => key)
  const known = written.every(key => KEYS.includes(key))
  return known && new Set(written).size === written.length && !data.includes('\\')
}

/** Reads a message that the page posted. Returns null when it is invalid or belongs to another attempt. */
export function nativeVerificationMessage(data: string, merchantUid: string): VerificationResult | null {
  const message = data.length <= MAX_MESSAGE_LENGTH ? recordOf(parsedJson(data)) : null
  const isAttempt = adultVerificationCompleteInput.shape.merchantUid.safeParse(merchantUid).success
  if (!message || !isAttempt || !isExact(data) || message.merchantUid !== merchantUid) return null
  if (message.status === 'incomplete') return 'incomplete'
  return (message.status === 'complete' && completed(merchantUid, message.impUid)) || null
}
