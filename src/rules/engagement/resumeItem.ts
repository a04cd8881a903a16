import type { LibraryItem } from '@/contract/library'
import type { UiLocale } from '@/copy/locales'
import { cardThumbnail } from '../catalog/cardThumbnail'
import { workArtwork, isWorkAgeLocked } from '../catalog/workArtwork'
import { continueItemLabel } from '../episodes/episodeTitles'
import type { ResumeItem } from './attendanceArrival'

/**
 * Converts an unfinished episode from the viewer's library to a `ResumeItem`, which is offered after a
 * check-in.
 */
export function resumeItem(item: Extract<LibraryItem, { kind: 'continue' }>, locale: UiLocale): ResumeItem {
  const scene = { thumbnailUrl: item.episodeThumbnailUrl, ageLocked: isWorkAgeLocked(item.work) }
  return {
    title: item.work.title,
    episodeTitle: continueItemLabel(item, locale),
    episodeId: item.episodeId,
    thumbnailUrl: cardThumbnail(scene, workArtwork(item.work, true)),
  }
}
