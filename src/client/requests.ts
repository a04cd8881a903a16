/** Public exports of the session rules. Code inside the app imports their own files instead. */
export { LatestRequest } from '@/rules/session/LatestRequest'
export { RequestScope, sessionRecoveryNeeded } from '@/rules/session/RequestScope'
export { safeReturnPath } from '@/rules/session/safeReturnPath'
export { validatePassword } from '@/rules/session/validatePassword'
