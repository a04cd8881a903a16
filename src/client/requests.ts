/**
 * Re-exports the session rules as part of the public interface of the client. The app itself imports them
 * from `@/rules/session`.
 */
export { LatestRequest } from '@/rules/session/LatestRequest'
export { RequestScope, sessionRecoveryNeeded } from '@/rules/session/RequestScope'
export { safeReturnPath } from '@/rules/session/safeReturnPath'
export { validatePassword } from '@/rules/session/validatePassword'
