/** Pages on which a restart does not interrupt the viewer. */
const SAFE_PATHS: readonly string[] = ['/my', '/app-update']

export const updateSafe = (path: string, foreground: boolean, storeBusy: boolean): boolean =>
  foreground && !storeBusy && SAFE_PATHS.includes(path)
