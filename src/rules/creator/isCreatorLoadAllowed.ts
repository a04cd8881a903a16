import { parsedUrl } from '@/rules/parsedUrl'
import { creatorEmbedNavigation } from './creatorEmbedNavigation'

function isVideoEmbed(address: string): boolean {
  const url = parsedUrl(address)
  return (
    url?.protocol === 'https:' &&
    /^(?:www\.)?youtube(?:-nocookie)?\.com$/.test(url.host) &&
    url.pathname.startsWith('/embed/')
  )
}

/** Whether the web view may load an address. `isTopFrame` is undefined if the web view doesn't report it. */
export function isCreatorLoadAllowed(address: string, origin: string, isTopFrame?: boolean): boolean {
  if (creatorEmbedNavigation(address, origin)?.kind === 'internal') return true
  if (address === 'about:blank') return isTopFrame !== true
  return isTopFrame === false && isVideoEmbed(address)
}
