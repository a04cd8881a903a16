/** The names agreed upon for the rules of a session. The app imports their own files. */
export { LatestRequest } from '@/rules/session/LatestRequest'
export { RequestScope, sessionRecoveryNeeded } from '@/rules/session/RequestScope'
export { safeReturnPath } from '@/rules/session/safeReturnPath'
export { validatePassword } from '@/rules/session/validatePassword'
