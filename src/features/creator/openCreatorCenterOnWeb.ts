import { publicWebUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { links } from '@/platform/links'

/** The creator center on the website, or a page in it; null when the build names no website. */
export const creatorCenterWebUrl = (path = ''): string | null =>
  publicWebUrl(`/${currentLocale()}/creator-center${path}`)

/** Opens the creator center, or a page in it, in the browser. Where none opens, the app stays as it is. */
export function openCreatorCenterOnWeb(path = ''): void {
  const page = creatorCenterWebUrl(path)
  if (page) void links.open(page).catch(() => {})
}
