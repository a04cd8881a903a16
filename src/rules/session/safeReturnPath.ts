import { safeInternalPath } from '@/rules/shell/safeInternalPath'

/** Where an account page leads back to. */
export const safeReturnPath = (path: string | null | undefined) => safeInternalPath(path, '/account')
