import { channels, series } from '../content/catalog'
import { createWorld } from '../world/createWorld'
import { attributionHandlers, shortLinkTarget } from './attribution'

test("a short link opens the page it promotes, and only a channel's team can create one", async () => {
  const world = createWorld()
  const account = world.getOrCreateAccount({
    id: 'jun',
    email: 'creator@vorda.example',
    name: 'Jun',
    emailVerified: true,
    createdAt: new Date(),
  })
  const promote = (slug: string, body: { workId?: string; episodeNumber?: number }) =>
    attributionHandlers.createPromoLink?.({
      world,
      account,
      locale: 'en',
      params: { channelId: channels.find(channel => channel.slug === slug)?.id ?? '' },
      query: {},
      body: { ...body, source: 'youtube', locale: 'auto' },
    })
  const pageOf = async (link: ReturnType<typeof promote>) =>
    shortLinkTarget(world, new URL((await link)?.shortUrl ?? '').pathname)

  const own = series.find(({ channelId }) =>
    channels.some(({ id, slug }) => id === channelId && slug === 'odd-socks'),
  )
  const episode = own?.episodes.find(({ number }) => number === 2)
  expect(await pageOf(promote('odd-socks', {}))).toMatch(/^\/creator\/odd-socks\?.*utm_content=CR\d{4}_YT$/)
  expect(await pageOf(promote('odd-socks', { workId: own?.id, episodeNumber: 2 }))).toMatch(
    new RegExp(`^/watch/${episode?.id}\\?.*utm_content=W\\d{4}-E02_YT$`),
  )
  expect(() => promote('odd-socks', { workId: own?.id, episodeNumber: 999 })).toThrow('Nothing was found')
  expect(() => promote('moonwell', {})).toThrow('somebody else')
})
