import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { request, type Page } from 'playwright-core'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ width: 360, height: 800, systemBars: true, start: 'newcomer' })
})
after(() => app.close())

const plays = (page: Page) =>
  page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some(({ currentTime, paused }) => !paused && currentTime > 0.3),
  )

test('a guest who signs up and verifies their age can rent an episode for adults and resume it later', async () => {
  const page = await app.visit('/search')
  await page.getByLabel('Search titles').fill('Cold Har')
  await page.getByText('Cold Harbour').first().click()
  await page.getByTestId('work-play').click()
  await plays(page)
  await page.getByTestId('watch-screen').getByText('Episode 3', { exact: true }).click()
  await page.getByTestId('locked-verify-age').click()
  await page.getByText('Create account').click()
  await page.getByLabel('Name', { exact: true }).last().fill('Ara')
  await page.getByLabel('Email', { exact: true }).last().fill('ara@vorda.example')
  await page.getByLabel('Password', { exact: true }).last().fill('a-long-password')
  await page.getByRole('button', { name: 'Create account', exact: true }).last().click()
  await page.getByText('Ask the development operator for the captured link').first().waitFor()

  const mails = await app.visit('/service')
  await mails.getByText('Confirm your e-mail for VORDA').first().click()
  await mails.getByText('This content is for ages 19 and over').waitFor()
  await mails.close()
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByText('Rent this episode').waitFor()
  await page.getByText('Verify your age', { exact: true }).last().click()
  await page.getByRole('checkbox').last().click()
  await page.getByText('Confirm age', { exact: true }).last().click()

  await page.getByText('10 more coins needed').waitFor()
  await page.getByText('$4.99').click()
  const placeKept = page.waitForResponse(/\/me\/progress\//)
  await page.getByText('Pay', { exact: true }).click()
  await page.getByText('80 coins charged').first().waitFor()
  await placeKept

  await page.goto('/')
  await page.getByText('70 free coins added').waitFor()
  await page.getByText('Explore stories').click()
  await page.getByRole('button', { name: /^Cold Harbour · .* · Continue watching$/ }).click()
  await plays(page)
  assert.match(page.url(), /\/watch\//)
})

const [MINA, JUN] = SAMPLE_ACCOUNTS

/** Returns a function that calls the service as the given account, from `page` or from another device. */
async function signInCaller({ email, password }: (typeof SAMPLE_ACCOUNTS)[number], page?: Page) {
  const { url } = app.service
  const calls = page?.request ?? (await request.newContext({ extraHTTPHeaders: { origin: url } }))
  await calls.post(`${url}/api/auth/sign-in/email`, { data: { email, password }, headers: { origin: url } })
  return async (path: string, data?: object) => {
    const answer = await (data ? calls.post(url + path, { data }) : calls.get(url + path))
    return (await answer.json()).data
  }
}

/** Runs `act`, and loses the response to the first POST request whose path contains `calls`. */
async function loseResponse(page: Page, calls: string, act: () => Promise<void>) {
  const isAsked = ({ pathname }: URL) => pathname.includes(calls)
  const lost = page.waitForEvent('requestfailed', { predicate: failed => failed.method() === 'POST' })
  app.allowError('net::ERR_FAILED')
  let isLost = false
  await page.route(isAsked, async route => {
    if (isLost || route.request().method() !== 'POST') return route.fallback()
    isLost = true
    await route.fetch()
    await route.abort()
  })
  await act()
  await lost
}

test('from a short, a viewer can open its series, comment, block somebody and send a Thanks', async () => {
  const page = await app.visit('/service')
  const call = await signInCaller(MINA, page)
  await page.goto(`${app.service.url}/clips`)
  await page.getByTestId('clip-watch').first().click()
  await plays(page)
  await page.getByTestId('comments-preview').click()
  await page.getByTestId('comment-field').last().fill('That suit!')
  await page.getByTestId('comment-scene').last().click()
  await loseResponse(page, '/comments', () => page.getByTestId('post-comment').last().click())
  const mine = page.getByTestId('comment').filter({ hasText: 'That suit!' })
  await mine.filter({ hasText: /0:\d\d/ }).waitFor()

  const episode = page.url().split('/').pop()
  const thread = `/api/beta/episodes/${episode}/comments`
  const [written, ...others] = (await call(`${thread}?sort=NEWEST`)).items
  assert.ok(
    others.every(({ body }: { body: string }) => body !== written.body),
    'written once',
  )
  const callAsJun = await signInCaller(JUN)
  await callAsJun(thread, { body: 'Size 105!', parentId: written.id, idempotencyKey: crypto.randomUUID() })
  await page.getByText('Newest').last().click()
  await mine.getByTestId('show-replies').waitFor()

  const rude = page.getByTestId('comment').filter({ hasText: '통영사람' })
  await rude.getByTestId('comment-menu').click()
  await page.getByText('Report', { exact: true }).last().click()
  await page.getByTestId('report-send').click()
  await page.getByRole('button', { name: 'Block 통영사람' }).click()
  await rude.waitFor({ state: 'detached' })

  await page.getByTestId('composer-thanks').last().click()
  await page.getByText('Top up', { exact: true }).last().click()
  await page.getByTestId('store-topup-PACK_910').click()
  app.service.setNetworkConditions({ kind: 'slow', calls: '/api/beta/wallet', seconds: 2 })
  await page.getByText('Pay', { exact: true }).click()
  await page.getByTestId('store-topup-continue').click()
  app.service.setNetworkConditions({})
  const { balance } = await call('/api/beta/wallet')
  await page.getByTestId('thanks-slider').waitFor()
  await loseResponse(page, '/thanks', () => page.getByTestId('thanks-send').click())
  await page.getByTestId('thanks-receipt').getByText('View receipt').click()
  await page.getByTestId('receipt-screen').getByText('500').first().waitFor()
  assert.equal((await call('/api/beta/wallet')).balance, balance - 500, 'paid once')

  await page.getByTestId('header-notifications').last().click()
  await page.getByTestId('inbox-comments').click()
  await page.getByText('replied to your comment').click()
  await page.getByText('Size 105!').last().waitFor()
})

test('a viewer can read a notice, collect the daily coins, and open the closed app from a notification', async () => {
  const page = await app.visit('/service')
  await page.getByRole('button', { name: 'notice-today' }).click()
  const call = await signInCaller(MINA, page)
  await page.goto(app.service.url)
  await page.getByTestId('notice-close').click()
  await page.getByText('View my coins').click()
  const { balance } = await call('/api/beta/wallet')
  const checkIn = page.getByText('Check in and get 10 coins')
  await loseResponse(page, '/attendance', () => checkIn.click())
  await checkIn.or(page.getByText('10 coins arrived')).last().click()
  await page.getByText('10 coins arrived').waitFor()
  await page.getByText('Done', { exact: true }).click()
  assert.equal((await call('/api/beta/wallet')).balance, balance + 10, 'stamped once')

  await page.goto(`${app.service.url}/service`)
  await page.getByText('Tap it, which opens the app').click()
  await page.getByText('The Last Ferry Waits').last().waitFor()
  await page.waitForURL(/\/work\/the-last-ferry-waits$/)
})

test('a page does not wait for one slow response, and its content does not move when that arrives', async () => {
  const page = await app.visit('/service')
  await signInCaller(MINA, page)
  for (const [path, late, there] of [
    ['/search', '/api/catalog/ranking', 'New on VORDA'],
    ['/library', 'section=following', 'Saved stories'],
    ['/coins', '/api/beta/wallet', 'Daily attendance'],
    ['/account', '/api/me/push-preferences', 'Age verification'],
    ['/support', '/api/me/notifications', 'Contact support'],
    ['/my', '/api/beta/channels', 'Sign out'],
  ] as const) {
    let send = () => {}
    const held = new Promise<void>(resolve => (send = resolve))
    await page.route(new RegExp(late), async route => {
      await held
      await route.continue()
    })
    await page.goto(app.service.url + path)
    await page.getByText(there, { exact: true }).first().waitFor()
    const answer = page.waitForResponse(response => response.url().includes(late))
    send()
    await answer
    await page.waitForTimeout(500)
    const moved = await page.evaluate(async () => {
      const shifts: PerformanceEntry[] = []
      const observer = new PerformanceObserver(list => void shifts.push(...list.getEntries()))
      observer.observe({ type: 'layout-shift', buffered: true })
      await new Promise(resolve => setTimeout(resolve, 100))
      return shifts.reduce((sum, shift) => sum + ('value' in shift ? Number(shift.value) : 0), 0)
    })
    assert.ok(moved < 0.05, `${path} jumps by ${moved.toFixed(2)} of the screen`)
    await page.unrouteAll({ behavior: 'ignoreErrors' })
  }
})
