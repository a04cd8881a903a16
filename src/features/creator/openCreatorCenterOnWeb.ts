import { publicWebUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { links } from '@/platform/links'

/** Opens the creator center, or a page in it, in the browser. Where none opens, the app stays as it is. */
export function openCreatorCenterOnWeb(path = ''): void {
  const page = publicWebUrl(`/${currentLocale()}/creator-center${path}`)
  if (page) void links.open(page).catch(() => {})
}
