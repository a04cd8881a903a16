import { ErrorBoundary } from '@/shell/ErrorBoundary'

export { Layout as default } from '@/shell/Layout'
/** Catches errors outside the pages. An error inside a page replaces only that page. */
export { ErrorBoundary }
export const unstable_settings = { screenErrorBoundary: ErrorBoundary }
