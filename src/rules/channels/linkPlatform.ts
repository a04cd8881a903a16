import { parsedUrl } from '../parsedUrl'

export type LinkPlatform =
  'youtube' | 'x' | 'instagram' | 'threads' | 'tiktok' | 'reddit' | 'discord' | 'postype'

type Platform = Readonly<{
  key: LinkPlatform
  name: string
  aliases: readonly string[]
  domains: readonly string[]
}>

const PLATFORMS: readonly Platform[] = [
  { key: 'youtube', name: 'YouTube', aliases: ['youtube', '유튜브'], domains: ['youtube.com', 'youtu.be'] },
  { key: 'x', name: 'X', aliases: ['x', 'twitter', '트위터', '엑스'], domains: ['x.com', 'twitter.com'] },
  {
    key: 'instagram',
    name: 'Instagram',
    aliases: ['instagram', 'insta', '인스타', '인스타그램'],
    domains: ['instagram.com'],
  },
  {
    key: 'threads',
    name: 'Threads',
    aliases: ['threads', '스레드', '쓰레드'],
    domains: ['threads.net', 'threads.com'],
  },
  { key: 'tiktok', name: 'TikTok', aliases: ['tiktok', '틱톡'], domains: ['tiktok.com'] },
  { key: 'reddit', name: 'Reddit', aliases: ['reddit', '레딧'], domains: ['reddit.com'] },
  {
    key: 'discord',
    name: 'Discord',
    aliases: ['discord', '디스코드'],
    domains: ['discord.gg', 'discord.com'],
  },
  { key: 'postype', name: 'Postype', aliases: ['postype', '포스타입'], domains: ['postype.com'] },
]

const platformByName = (label: string) => {
  const name = label.toLowerCase().replace(/\s+/g, '')
  return PLATFORMS.find(({ aliases }) => aliases.includes(name))
}

const platformByHost = (url: string) => {
  const host = parsedUrl(url)?.hostname.toLowerCase()
  const isOnDomain = (domain: string) => host === domain || host?.endsWith(`.${domain}`)
  return PLATFORMS.find(({ domains }) => domains.some(isOnDomain))
}

/** Finds the platform by the link's label, or else by its address. */
export const linkPlatform = (label: string, url: string): LinkPlatform | null =>
  (platformByName(label) ?? platformByHost(url))?.key ?? null

type ChannelLink = Readonly<{ label: string; url: string }>

/**
 * Returns the platform's name followed by the link's label, or only one of them if the other adds nothing.
 */
export function channelLinkName({ label, url }: ChannelLink): string {
  const byName = platformByName(label)
  if (byName) return byName.name
  const byHost = platformByHost(url)
  if (!byHost) return label
  return label.trim() ? `${byHost.name} · ${label}` : byHost.name
}
