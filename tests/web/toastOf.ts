import type { Page } from 'playwright-core'

/** The toast with these words, which stand a second time where screen readers find them. */
export const toastOf = (page: Page, words: string | RegExp) =>
  page.getByTestId('toast-message').filter({ hasText: words })
