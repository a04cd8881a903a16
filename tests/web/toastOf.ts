import type { Page } from 'playwright-core'

/** Finds a toast by its text. Other elements with the same text are ignored. */
export const toastOf = (page: Page, words: string | RegExp) =>
  page.getByTestId('toast-message').filter({ hasText: words })
