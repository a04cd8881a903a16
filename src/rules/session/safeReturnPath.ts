import { safeInternalPath } from '@/rules/shell/safeInternalPath'

/** Returns the page to open after signing in, or `/account` if `path` is missing or unsafe. */
export const safeReturnPath = (path: string | null | undefined) => safeInternalPath(path, '/account')
