import { publicWebUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { links } from '@/platform/links'

/** Returns the URL of a page of the creator center, or null when the build has no website. */
export const creatorCenterWebUrl = (path = ''): string | null =>
  publicWebUrl(`/${currentLocale()}/creator-center${path}`)

/** Opens a page of the creator center in the browser. Does nothing if that fails. */
export function openCreatorCenterOnWeb(path = ''): void {
  const url = creatorCenterWebUrl(path)
  if (url) void links.open(url).catch(() => {})
}
