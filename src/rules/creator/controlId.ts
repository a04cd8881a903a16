import type { TextFunction } from '@/copy/inline'

/** The English text behind each translated one that a studio screen has shown. */
const englishOf = new Map<string, string>()

/** A text function that remembers what it translated, so that `controlId` can name controls in English. */
export const studioText =
  (t: TextFunction): TextFunction =>
  (en, ...others) => {
    const shown = t(en, ...others)
    if (shown !== en) englishOf.set(shown, en)
    return shown
  }

/** The id of a control, the same whatever language its label is shown in. */
export const controlId = (label: string) =>
  (englishOf.get(label) ?? label)
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
