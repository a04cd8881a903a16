import { publicWebUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { links } from '@/platform/links'

/**
 * Opens a page of the website in the app's language. Calls `onFailure` if there is no website or no browser.
 */
export function openWebsite(path: string, onFailure?: () => void): void {
  const page = publicWebUrl(`/${currentLocale()}${path}`)
  if (page) links.open(page).catch(() => onFailure?.())
  else onFailure?.()
}
