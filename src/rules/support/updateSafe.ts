/** A restart interrupts nobody on the my tab and on the update screen. */
const SAFE_PATHS: readonly string[] = ['/my', '/app-update']

export const updateSafe = (path: string, foreground: boolean, storeBusy: boolean): boolean =>
  foreground && !storeBusy && SAFE_PATHS.includes(path)
