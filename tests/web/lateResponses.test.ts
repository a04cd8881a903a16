import assert from 'node:assert/strict'
import { afterEach, test } from 'node:test'
import type { Page } from 'playwright-core'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { openApp } from './openApp'
import { signIn } from './signIn'

let app: Awaited<ReturnType<typeof openApp>>
afterEach(() => app.close())

const REFUSAL = { status: 429, json: { error: { code: 'RATE_LIMITED', message: 'Later.' } } }

const [MINA, JUN] = SAMPLE_ACCOUNTS

/**
 * The viewer's actions, in order, each with the error message for its failure. The last action leaves the
 * account page open, where the test can press "Sign out".
 */
const ACTIONS: [press: (page: Page) => Promise<void>, failure: string][] = [
  [page => page.getByTestId('toast-undo').click(), "Couldn't follow again."],
  [
    async page => {
      await page.getByTestId('header-account').last().click()
      await page.getByRole('link', { name: 'Settings' }).click()
      await page.getByTestId('notification-replies').click()
    },
    "Couldn't save your notification setting.",
  ],
  [page => page.getByTestId('auto-translate-comments').click(), "Couldn't save your auto-translate setting."],
  [
    async page => {
      await page.goBack()
      await page.getByTestId('language-toggle').last().click()
      await page.getByRole('radio', { name: 'Español' }).click()
    },
    'Too many requests. Wait a moment and try again. (Error code: RATE_LIMITED)',
  ],
]

/** The requests of `ACTIONS`, which the test delays. */
const DELAYED_CALLS =
  /\/api\/(me|me\/follows\/.+|me\/notification-preferences|beta\/comment-translation-preference)$/

/** Records all toasts and dialogs that appear, and everything else that is announced to screen readers. */
const recordAnnouncements = (page: Page) =>
  page.evaluate(() => {
    const heard: string[] = []
    Object.assign(window, { heard })
    new MutationObserver(changes => {
      for (const one of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
        if (!(one instanceof HTMLElement)) continue
        const said = one.style.getPropertyValue('--said')
        if (said || one.matches('dialog')) heard.push(said ? JSON.parse(said) : one.innerText)
      }
    }).observe(document.body, { childList: true, subtree: true })
  })
const heard = (page: Page): Promise<string[]> => page.evaluate(() => Reflect.get(window, 'heard'))

/** A script that gives the app's requests and the Undo button more time, as a busy machine may need it. */
const EXTEND_TIMEOUTS = `{
  const wait = setTimeout
  setTimeout = (run, ms) => wait(run, ms === 30000 || ms === 6000 ? 600000 : ms)
}`

/** Signs out, signs in as `next`, and opens the account page, where no dialog opens by itself. */
async function signOutFor(page: Page, next: (typeof SAMPLE_ACCOUNTS)[number]) {
  await page.getByTestId('my-sign-out').click()
  await page.getByTestId('header-menu').last().click()
  await signIn(page, next)
  await page.getByRole('button', { name: 'Explore stories' }).click()
  await page.getByTestId('header-account').last().click()
  await page.getByText(next.email).last().waitFor()
}

for (const [title, isTaken, next] of [
  ['the viewer still sees which actions have failed', false, MINA],
  ['the next viewer does not see which actions of the previous one have failed', false, JUN],
  ['the next viewer does not see which actions of the previous one have succeeded', true, JUN],
] as const) {
  test(`when responses are late, ${title}`, async () => {
    app = await openApp({ as: MINA.role })
    const page = await app.visit('/creator/lantern-row')
    await page.evaluate(EXTEND_TIMEOUTS)
    await page.getByRole('button', { name: 'Follow', exact: true }).click()
    await page.getByRole('button', { name: 'Following', exact: true }).click()
    await page.getByTestId('toast-undo').waitFor()

    const answers: (() => Promise<void>)[] = []
    let isLate = true
    await page.route(DELAYED_CALLS, async call => {
      if (!isLate || call.request().method() === 'GET') return call.continue()
      const answer = isTaken ? { response: await call.fetch() } : REFUSAL
      answers.push(() => call.fulfill(answer))
    })
    await recordAnnouncements(page)
    for (const [press] of ACTIONS) await press(page)
    while (answers.length < ACTIONS.length) await page.waitForTimeout(100)
    isLate = false

    // Waits for the coins that Mina gets for her first sign-in, because the new balance is announced, too.
    await page.getByTestId('menu-coins-balance').getByText('190').waitFor()
    if (next !== MINA) await signOutFor(page, next)
    const before = await heard(page)
    app.allowError('status of 429')
    for (const answer of answers) await answer()
    const told = next === MINA ? ACTIONS.map(([, failure]) => failure) : []
    await page.waitForFunction(
      count => Reflect.get(window, 'heard').length >= count,
      before.length + told.length,
    )
    await page.waitForTimeout(1000)
    assert.deepEqual((await heard(page)).slice(before.length).sort(), [...told].sort())
    assert.equal(await page.locator('html').getAttribute('lang'), 'en')
    assert.equal(await page.locator('[aria-modal=true]:visible').count(), 0)
    await page.getByText(next.email).last().waitFor()
  })
}
