import type { Page } from 'playwright-core'

/** Finds a toast by its text, which may also be elsewhere on the page. */
export const toastOf = (page: Page, words: string | RegExp) =>
  page.getByTestId('toast-message').filter({ hasText: words })
