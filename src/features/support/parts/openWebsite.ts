import { publicWebUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { links } from '@/platform/links'

/**
 * Opens a page of the website in the app's language. Calls `otherwise` if there is no website or no browser.
 */
export function openWebsite(path: string, otherwise?: () => void): void {
  const page = publicWebUrl(`/${currentLocale()}${path}`)
  if (page) links.open(page).catch(() => otherwise?.())
  else otherwise?.()
}
