import { ErrorBoundary } from '@/shell/ErrorBoundary'

export { Layout as default } from '@/shell/Layout'
/** For what fails around the pages; a page that fails leaves the others and the player as they are. */
export { ErrorBoundary }
export const unstable_settings = { screenErrorBoundary: ErrorBoundary }
