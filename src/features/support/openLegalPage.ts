import { publicWebUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { links } from '@/platform/links'
import { openPrivacy } from './openPrivacy'

/** Opens a page of the website, or the app's own where there is no website or no browser. */
export async function openLegalPage(path: '/legal' | '/legal/terms'): Promise<void> {
  const page = publicWebUrl(`/${currentLocale()}${path}`)
  if (!page) return openPrivacy()
  await links.open(page).catch(openPrivacy)
}
