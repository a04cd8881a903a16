/** What the app context and the sign-in screens need of the session rules. */
export { LatestRequest } from '@/rules/session/LatestRequest'
export { RequestScope, sessionRecoveryNeeded } from '@/rules/session/RequestScope'
export { safeReturnPath } from '@/rules/session/safeReturnPath'
export { validatePassword } from '@/rules/session/validatePassword'
