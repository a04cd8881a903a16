import type { ClipFeedItem } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import { viewCountLabel } from '@/copy/format'
import type { TextFunction } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import { genreLabel } from '../catalog/genres'
import { clipWatch } from './clipWatch'

const SHOWN_GENRES = 3

/**
 * Texts over a short: its description on one line without markdown, its views and genres, and the link to its
 * series.
 */
export function clipCaption(item: ClipFeedItem, locale: UiLocale, t: TextFunction) {
  const { description, title, viewCount, work } = item
  const watch = clipWatch(item, t)
  return {
    text: (description || title)
      .replaceAll(/\*\*|__/g, '')
      .replaceAll(/\s+/g, ' ')
      .trim(),
    meta: [
      viewCount ? viewCountLabel(viewCount, locale) : '',
      ...work.genres.slice(0, SHOWN_GENRES).map(genre => `#${genreLabel(genre, locale)}`),
    ]
      .filter(Boolean)
      .join('  '),
    watch: { href: watch.href, text: `${work.title} · ${watch.label}` },
  }
}

/** Message keys of the comment field's accessible label and of its placeholder. */
export function commentFieldMessageKeys(viewer: Pick<Viewer, 'emailVerified'> | null) {
  if (!viewer) return { label: 'comments.signInToJoin', prompt: 'comments.signInToJoin' } as const
  return {
    label: 'commentComposer.addAComment',
    prompt: viewer.emailVerified ? 'commentComposer.howWasThisSceneLeave' : 'comments.verifyEmailToJoin',
  } as const
}
