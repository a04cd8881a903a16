import assert from 'node:assert/strict'
import { readdirSync } from 'node:fs'
import path from 'node:path'
import { after, before, test } from 'node:test'
import axe, { type AxeResults } from 'axe-core'
import type { APIRequestContext, Page } from 'playwright-core'
import { channels, posts, series } from '../../service/content/catalog'
import { notices } from '../../service/content/notices'
import { trailersFor } from '../../service/content/trailers'
import { openApp } from './openApp'
import { createLoadWaiter } from './createLoadWaiter'

const TABS = 3

/** Pages that are tested as a guest. All others are tested as the sample creator. */
const GUEST_PAGES = ['/sign-in']

/** The paths of all routes, such as "/work/[slug]/offers". */
const addresses = readdirSync('src/routes', { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.tsx') && !file.endsWith('_layout.tsx'))
  .map(file => `/${file.replaceAll(path.sep, '/')}`.replace(/\/\(\w+\)|(\/index)?\.tsx$/g, '') || '/')

/** The query parameters that pages read. Passed twice, they are invalid and must be ignored. */
const QUERY_NAMES = 'clip comment episode from intent next path tab thanks work zoom'
const DUPLICATE_QUERY = QUERY_NAMES.split(' ')
  .map(name => `${name}=a&${name}=b`)
  .join('&')

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ as: 'creator', start: 'support-replied' })
})
after(() => app.close())

/**
 * Returns a sample for each variable part of a route, such as a series' slug for "[slug]". Parts are replaced
 * in this order, so "creator/[slug]" comes before "[slug]".
 */
async function findSampleIds(requests: APIRequestContext): Promise<[part: string, sample: string][]> {
  async function call(address: string, data?: object) {
    const url = `${app.service.url}/api/${address}`
    const body = { data: { ...data, idempotencyKey: crypto.randomUUID() } }
    const answer = await (data ? requests.post(url, body) : requests.get(url))
    assert.ok(answer.ok(), `${address}: ${await answer.text()}`)
    return (await answer.json()).data
  }
  const work = series.find(({ slug }) => slug === 'the-last-ferry-waits')
  const channel = channels.find(({ id }) => id === work?.channelId)
  const [episode] = work?.episodes ?? []
  const [trailer] = trailersFor(series)
  assert.ok(work && channel && episode && trailer)

  const [pack] = await call('beta/coin-packs')
  const { appAccountToken } = await call('beta/store-account')
  const receipt = `pretend:${pack.storeProductId}:${appAccountToken}:1`
  const topUp = await call('beta/store-purchases', { platform: 'GOOGLE', receipt })
  const [offer] = await call(`beta/works/${work.id}/coin-offers`)
  const terms = { offerId: offer.id, expectedVersion: offer.version, expectedCoins: offer.coins }
  const purchase = await call('beta/purchases', terms)
  const { id: policyId } = await call('beta/thanks-policy')
  const thanks = await call('beta/thanks', { policyId, episodeId: episode.id, coins: 100, body: 'Bravo!' })
  const { cases } = await call('support')
  const { orders } = await call('me/library')
  return [
    ['+not-found', 'nowhere'],
    ['auth-callback', 'auth-callback?error=unable_to_link_account'],
    ['checkout/[id]', `checkout/${orders[0].id}`],
    ['creator/[slug]', `creator/${channel.slug}`],
    ['notices/[id]', `notices/${notices[0]?.id}`],
    ['post/[id]', `post/${posts[0]?.id}`],
    ['purchases/[id]', `purchases/${purchase.id}`],
    ['support/[id]', `support/${cases[0].id}`],
    ['thanks/[id]', `thanks/${thanks.id}`],
    ['top-ups/[id]', `top-ups/${topUp.id}`],
    ['watch/[id]', `watch/${episode.id}`],
    ['watch/video/[id]', `watch/video/${trailer.id}`],
    ['[channelId]', channel.id],
    ['[page]', 'terms'],
    ['[slug]', work.slug],
    ['[workId]', work.id],
  ]
}

const WCAG = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa']
/**
 * This rule reports false errors when a text wraps: it joins the last word of a line with the first word of
 * the next, and does not find the result in the accessible name.
 */
const DISABLED_RULES = { 'label-content-name-mismatch': { enabled: false } }
const AXE_SCRIPT = `${axe.source}; axe.run(${JSON.stringify({ runOnly: WCAG, rules: DISABLED_RULES })})`

/** Returns the accessibility problems that axe finds. Checks again while content may be fading in. */
async function findAccessibilityProblems(page: Page, looks = 10): Promise<string[]> {
  const { violations } = await page.evaluate<AxeResults>(AXE_SCRIPT)
  if (violations.length && looks > 1) {
    await page.waitForTimeout(500)
    return findAccessibilityProblems(page, looks - 1)
  }
  return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`))
}

/** Opens pages one after another in a tab, and checks each when it has loaded. */
async function checkPages(waiting: string[]) {
  const page = await app.visit('/service')
  const answered = createLoadWaiter(page)
  for (let address = waiting.pop(); address; address = waiting.pop()) {
    await page.goto(`${app.service.url}${address}${address.includes('?') ? '&' : '?'}${DUPLICATE_QUERY}`)
    await answered()
    const { pathname } = new URL(page.url())
    assert.equal(pathname, address.split('?')[0], 'If only guests see this page, GUEST_PAGES should say so.')
    assert.deepEqual(await findAccessibilityProblems(page), [], pathname)
  }
}

test('every page opens without errors and without accessibility problems', async () => {
  const service = await app.visit('/service')
  const known = await findSampleIds(service.request)
  const real = addresses.map(address =>
    known.reduce((whole, [part, sample]) => whole.replace(part, sample), address),
  )
  const unknown = real.filter(address => address.includes('['))
  assert.deepEqual(unknown, [], 'findSampleIds needs a sample for these parts of a path.')

  const waiting = real.filter(address => !GUEST_PAGES.includes(address))
  await Promise.all(Array.from({ length: TABS }, () => checkPages(waiting)))
  await service.context().clearCookies()
  await checkPages([...GUEST_PAGES])
})
