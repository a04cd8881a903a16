import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { posts } from '../../service/content/catalog'
import { sampleId } from '../../service/content/sampleId'
import { openApp } from './openApp'

const SERIES = 'the-last-ferry-waits'
const POST = posts.find(({ title }) => title?.en === 'Why nine minutes')?.id
const EPISODE = sampleId('episode', SERIES, 1)

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  // High enough to show each page without scrolling.
  app = await openApp({ as: 'viewer', height: 4000 })
  const { request } = await app.visit('/service')
  const call = async (method: string, path: string, data?: object) =>
    (await (await request.fetch(app.service.url + path, { method, data })).json()).data
  const { items } = await call('GET', `/api/beta/episodes/${EPISODE}/comments?sort=TOP`)
  await call('PUT', `/api/beta/users/${items[0].author.id}/block`, { blocked: true })
  const comment = { body: 'Nine!', idempotencyKey: crypto.randomUUID() }
  await call('POST', `/api/beta/channel-posts/${POST}/comments`, comment)
})
after(() => app.close())

const CONTROLS = ['button', 'link', 'switch', 'checkbox'] as const

/** Presses controls one after another, each on the page or sheet that is then on top. */
async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) {
    const named = CONTROLS.map(role => page.getByRole(role, { name }))
    await named
      .reduce((any, one) => any.or(one))
      .last()
      .click()
  }
}

/** Goes back like the phone's back button. Resolves once the address has changed. */
const goBack = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>(resolve => {
        addEventListener('popstate', () => setTimeout(resolve), { once: true })
        history.back()
      }),
  )

const see = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor()

const goToSettings = (page: Page) => press(page, 'Open account menu', 'Settings')

/** What the viewer does after opening the page `from`. */
const ACTIONS: [deed: string, from: string, act: (page: Page) => Promise<void>][] = [
  [
    'following a channel',
    '/channels',
    async page => {
      await press(page, /^Lantern Row/, 'Follow')
      await page.getByRole('button', { name: 'Following' }).last().waitFor()
    },
  ],
  [
    'saving a series',
    '/library',
    async page => {
      await press(page, 'Lantern Row', /^The Last Ferry Waits · 12/, 'Save series')
      await page.getByRole('button', { name: 'Saved' }).last().waitFor()
    },
  ],
  [
    'reading a post that had no translation yet',
    '/creator/lantern-row?tab=feed',
    async page => {
      await press(page, /^손전등은/)
      await see(page, /^Why the torch/)
    },
  ],
  [
    'buying the rest of a post',
    '/creator/lantern-row?tab=feed',
    async page => {
      await press(page, /^One of the forty/, 'Read for 30 coins')
      await page.getByTestId('post-buy').click()
      await see(page, /^It was not the tide/)
    },
  ],
  [
    'turning off the translation of posts',
    '/creator/lantern-row?tab=feed',
    async page => {
      await press(page, /^Why nine minutes/, 'Auto-translate')
      await see(page, '왜 하필 9분인가')
    },
  ],
  [
    'confirming an age of 19 or more',
    '/creator/salt-and-iron?tab=feed',
    async page => {
      await goToSettings(page)
      await press(page, 'Verify your age', /^I confirm/, 'Confirm age')
      // The page with the question goes back by itself.
      await page.waitForURL('**/account')
      await see(page, /^Checkbox confirmation/)
    },
  ],
  [
    'changing the profile name',
    `/post/${POST}`,
    async page => {
      await press(page, 'Open account menu', /Edit profile$/)
      await page.getByLabel('Name', { exact: true }).fill('Minerva')
      await press(page, 'Save')
      await page.getByRole('button', { name: /^Minerva/ }).waitFor()
    },
  ],
  [
    'unblocking a user',
    `/work/${SERIES}`,
    async page => {
      await goToSettings(page)
      await press(page, 'Users you blocked', /^Unblock/)
      await see(page, /blocked anyone yet/)
    },
  ],
  [
    'renting an episode',
    `/work/${SERIES}`,
    async page => {
      await press(page, /^Watch Episode 4/)
      const sheet = page.getByRole('dialog')
      await sheet.getByRole('switch').click()
      await sheet.getByRole('button', { name: /^Rent this episode/ }).click()
      await see(page, '40 coins charged')
    },
  ],
  [
    'collecting the daily coins',
    '/my',
    async page => {
      await press(page, /^My coins, /, /^Check in/)
      await see(page, '10 coins arrived')
    },
  ],
  [
    'turning off notifications about replies',
    '/account',
    async page => {
      await press(page, /^Notifications$/, 'Notification settings', /^Comment replies/)
      await page
        .getByRole('switch', { name: /^Comment replies/, checked: false })
        .last()
        .waitFor()
    },
  ],
  [
    'creating a first channel',
    '/account',
    async page => {
      await press(page, /^Manage channel/, /^Create channel/)
      await page.getByTestId('field-channel-name').fill('Night Shift')
      await page.getByTestId('field-handle').fill('night-shift')
      await page.getByTestId('channel-terms').click()
      await page.getByTestId('channel-save').click()
      await see(page, 'Night Shift')
    },
  ],
  [
    'changing the language',
    '/coins',
    async page => {
      await press(page, 'Open account menu', /^Language/)
      await page.getByText('한국어').last().click()
      await see(page, '설정')
    },
  ],
]

/** Returns the page's texts and the state of its controls. Ignores differences of a few minutes. */
const textOf = async (page: Page) =>
  (await page.locator('body').ariaSnapshot()).replaceAll(/just now|\d+ (second|minute)s? ago/gi, 'lately')

for (const [deed, from, act] of ACTIONS) {
  test(`going back after ${deed} shows the same page as a fresh load`, async () => {
    const page = await app.visit(from)
    // While a page's code loads, another header with the same buttons is shown.
    await page.getByRole('button').first().waitFor()
    await page.getByRole('progressbar', { name: 'Loading' }).first().waitFor({ state: 'hidden' })
    await page.waitForLoadState('networkidle')
    const atFirst = await textOf(page)
    await act(page)
    // Asks the page itself, because `page.url()` can be out of date for a moment.
    const isBack = () => page.evaluate(path => location.pathname === path, from.split('?')[0])
    for (let pages = 0; pages < 4 && !(await isBack()); pages += 1) await goBack(page)

    const fresh = await app.visit(from)
    await fresh.waitForLoadState('networkidle')
    const patience = Date.now() + 30_000
    let texts: string[]
    do texts = [await textOf(page), await textOf(fresh)]
    while (texts[0] !== texts[1] && Date.now() < patience)
    assert.equal(texts[0], texts[1])
    assert.notEqual(texts[0], atFirst)
  })
}
