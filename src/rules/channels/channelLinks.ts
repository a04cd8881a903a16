import { channelLinkName, linkPlatform, type LinkPlatform } from './linkPlatform'

export interface ChannelLink {
  label: string
  url: string
}

interface ShownLink {
  url: string
  platform: LinkPlatform | null
  name: string
  /** The URL without protocol, "www." and trailing slash. */
  address: string
}

/** Returns the links of a channel that open in a browser, without duplicates. */
export function channelLinks(links: readonly ChannelLink[]): ShownLink[] {
  const byUrl = new Map<string, ShownLink>()
  for (const { label, url: writtenUrl } of links) {
    const url = writtenUrl.trim()
    if (!/^https?:\/\//i.test(url) || byUrl.has(url)) continue
    const address = url.replace(/^https?:\/\/(?:www\.)?/i, '').replace(/\/$/, '')
    const name = channelLinkName({ label, url }).trim() || address
    byUrl.set(url, { url, platform: linkPlatform(label, url), name, address })
  }
  return [...byUrl.values()]
}
