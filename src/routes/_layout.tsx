import { ErrorBoundary } from '@/shell/ErrorBoundary'

export { Layout as default } from '@/shell/Layout'
/** Replaces the whole app after an error outside its pages. */
export { ErrorBoundary }
/** Replaces only the page in which an error has occurred. */
export const unstable_settings = { screenErrorBoundary: ErrorBoundary }
