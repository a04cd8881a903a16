import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/** The texts of a toast after something was removed, after that was undone, and when undoing failed. */
export type UndoToastTexts = Readonly<{ message: string; undone: string; failed: string }>

export function undoNoticeCopy(
  kind: 'save' | 'follow' | 'block',
  locale: UiLocale,
  name = '',
): UndoToastTexts {
  if (kind === 'save') {
    return {
      message: message(locale, 'savedWorks.removed'),
      undone: message(locale, 'savedWorks.restored'),
      failed: message(locale, 'savedWorks.restoreFailed'),
    }
  }
  if (kind === 'follow') {
    return {
      message: message(locale, 'follows.removed'),
      undone: message(locale, 'follows.restored'),
      failed: message(locale, 'follows.restoreFailed'),
    }
  }
  return {
    message: message(locale, 'blocks.removed', { name }),
    undone: message(locale, 'blocks.restored', { name }),
    failed: message(locale, 'blocks.restoreFailed', { name }),
  }
}
