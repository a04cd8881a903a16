/**
 * Exports the session rules for code outside the app. Inside the app, import them from `@/rules/session`
 * instead.
 */
export { LatestRequest } from '@/rules/session/LatestRequest'
export { RequestScope, sessionRecoveryNeeded } from '@/rules/session/RequestScope'
export { safeReturnPath } from '@/rules/session/safeReturnPath'
export { validatePassword } from '@/rules/session/validatePassword'
