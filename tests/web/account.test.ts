import assert from 'node:assert/strict'
import path from 'node:path'
import { afterEach, test } from 'node:test'
import type { Page } from 'playwright-core'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { doubleTap } from './doubleTap'
import { openApp } from './openApp'
import { pressOnPlayer } from './pressOnPlayer'
import { signIn } from './signIn'
import { toastOf } from './toastOf'

let app: Awaited<ReturnType<typeof openApp>>
afterEach(() => app.close())

const [MINA, JUN] = SAMPLE_ACCOUNTS
const DRAFT = 'Nobody else may read this'

/** Starts a new service, because each test changes an account. */
async function visitAs({ role }: (typeof SAMPLE_ACCOUNTS)[number], address: string) {
  app = await openApp({ as: role })
  return app.visit(address)
}

/** Returns the document's HTML, which includes covered pages, and the data that the app has stored. */
const traces = (page: Page) =>
  page.evaluate(() => {
    const kept = Object.entries({ ...localStorage }).filter(([key]) => !key.startsWith('vorda-pretend'))
    return document.documentElement.outerHTML + JSON.stringify(kept)
  })

test('a new profile picture and name are saved, even if Save is tapped twice', async () => {
  const page = await visitAs(MINA, '/my')
  await page.getByTestId('my-profile').click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByTestId('profile-photo').click()
  await (await chooser).setFiles(path.join(__dirname, '../../assets/icon.png'))
  await page.getByTestId('profile-photo-remove').waitFor()
  await page.getByTestId('profile-name-input').fill(' Mina Park ')
  await doubleTap(page.getByTestId('profile-save'))
  await toastOf(page, 'Profile saved.').waitFor()
  await page.getByRole('button', { name: 'Mina Park, Edit profile' }).locator('img').waitFor()
})

test('following a channel brings its new posts into the inbox, where a tap opens them', async () => {
  const page = await visitAs(MINA, '/creator/lantern-row')
  await page.getByRole('button', { name: 'Follow', exact: true }).click()
  await page.getByTestId('channel-notification-bell').waitFor()
  await page.goto(`${app.service.url}/notification-inbox`)
  await page.getByRole('link', { name: /One of the forty-one letters/ }).click()
  await page.getByText('From here it costs 30 coins').waitFor()
})

test('the URL /account?tab=notices opens the list of notices, and a tap on a notice opens its page', async () => {
  const page = await visitAs(MINA, '/account?tab=notices')
  const notice = page.getByTestId(/^notice-row-/).first()
  const title = (await notice.innerText()).split('\n')[0] ?? ''
  await notice.click()
  await page.waitForURL('**/notices/*')
  await page.getByRole('heading', { name: title }).waitFor()
})

test('after a sign-out, the next viewer finds nothing of the previous one, not even an unsent comment', async () => {
  const page = await visitAs(MINA, '/work/the-last-ferry-waits')
  const viewerId = await page.evaluate(async () => (await (await fetch('/api/me')).json()).data.id)
  await page.getByText('Community').click()
  await page.getByText('Reply').first().click()
  await page.getByTestId('comment-field').fill(DRAFT)
  await page.waitForFunction(text => JSON.stringify({ ...localStorage }).includes(text), DRAFT)
  await page.goto(`${app.service.url}/my`)
  await doubleTap(page.getByTestId('my-sign-out'))
  await page.getByTestId('header-menu').click()
  await signIn(page, JUN)
  await page.getByRole('button', { name: 'Explore stories' }).click()
  await page.getByTestId('header-account').last().click()
  await page.getByText(JUN.email).last().waitFor()

  const left = await traces(page)
  for (const trace of [DRAFT, MINA.name, MINA.email, viewerId])
    assert.equal(left.includes(trace), false, trace)
})

test('an unsent comment survives a visit to /auth-callback, whether the viewer is signed in or not', async () => {
  const page = await visitAs(JUN, '/work/the-last-ferry-waits')
  await page.getByText('Community').click()
  await page.getByText('Reply').first().click()
  await page.getByTestId('comment-field').fill(DRAFT)
  await page.waitForFunction(text => JSON.stringify({ ...localStorage }).includes(text), DRAFT)
  for (const control of ['header-account', 'header-menu']) {
    await page.goto(`${app.service.url}/auth-callback`)
    await page.waitForURL(`${app.service.url}/`)
    await page.getByTestId(control).waitFor()
    assert.equal((await traces(page)).includes(DRAFT), true, control)
    await page.context().clearCookies()
  }
})

test("free coins have the same expiry date on every page, whatever the phone's time zone", async () => {
  app = await openApp({ as: MINA.role, timezoneId: 'Pacific/Kiritimati' })
  const page = await app.visit('/notifications?setup=1')
  await page.getByTestId('push-setup-confirm-all').click()
  const told = await page.getByTestId('push-setup-receipt').innerText()
  const [, month, day] = /until (\w{3})\w*\s(\d+)/.exec(told) ?? []
  await page.goto(`${app.service.url}/coins`)
  await page.getByText('Activity', { exact: true }).click()
  await page.getByText(new RegExp(`Expires\\s${month}\\s${day}$`)).waitFor()
})

test('the prompt about a requested account deletion appears only once, and the deletion can still be cancelled later', async () => {
  const page = await visitAs(JUN, '/account/delete')
  await page.getByTestId('account-deletion-ack').click()
  await page.getByTestId('account-deletion-confirm').fill('DELETE')
  await doubleTap(page.getByTestId('account-deletion-grace'))
  await page.getByText('Deletion requested').waitFor()
  await page.getByTestId('account-deletion-done').click()
  await page.getByTestId('session-sign-in').waitFor()

  await signIn(page, JUN)
  await page.goto(`${app.service.url}/my`)
  await page.getByTestId('deletion-prompt-leave').click()
  await page.getByTestId('deletion-pending-prompt').waitFor({ state: 'detached' })
  await page.getByRole('link', { name: 'My channel' }).click()
  await page.getByTestId('my-channel-manage').waitFor()
  assert.equal(await page.getByTestId('deletion-pending-prompt').count(), 0)
  await page.getByTestId('deletion-pending-keep').last().click()
  await page.getByTestId('deletion-pending-kept').waitFor()
})

test('a requested deletion can also be cancelled while the mini player is open', async () => {
  app = await openApp({ as: MINA.role, start: 'leaving-viewer' })
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('deletion-prompt-leave').click()
  await page.getByTestId('work-play').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  await pressOnPlayer(page, 'Minimize')
  await page.getByRole('button', { name: 'Close the mini player' }).click({ trial: true })
  await page.getByTestId('deletion-pending-keep').last().click()
  await page.getByTestId('deletion-pending-kept').waitFor()
})

/**
 * Requests the account's deletion. The service deletes the account at once, but the app gets the response
 * only when the returned function is called. If `answered` is false, the response is lost.
 */
async function requestDeletion(page: Page, answered: boolean) {
  app.allowError('net::ERR_FAILED')
  const done = new Promise<() => void>(tell => {
    void page.route('**/api/me', async route => {
      if (route.request().method() !== 'DELETE') return route.fallback()
      const response = await route.fetch()
      await new Promise<void>(tell)
      await (answered ? route.fulfill({ response }) : route.abort())
    })
  })
  await page.getByRole('link', { name: 'Delete account' }).click()
  await page.getByTestId('account-deletion-ack').click()
  await page.getByTestId('account-deletion-confirm').fill('DELETE')
  await page.getByTestId('account-deletion-grace').click()
  return done
}

test('the page confirms the deletion of the account even if the viewer switched to another app before the response', async () => {
  const page = await visitAs(MINA, '/account')
  const release = await requestDeletion(page, true)
  const session = page.waitForResponse(/\/api\/me$/)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await session
  release()
  await page.getByText('Deletion requested').waitFor()
  await page.getByTestId('account-deletion-done').click()
  await page.getByTestId('session-sign-in').last().waitFor()
})

const UNSURE = /^No answer came to your request to delete the account\./

for (const [answered, title, told] of [
  [
    true,
    'confirms the deletion when its response arrives late',
    /^You are signed out on every device. On \w+\s\d+,\s\d+ the account/,
  ],
  [false, 'says that the result is unknown when no response arrives', UNSURE],
] as const) {
  test(`after leaving the deletion page, a toast ${title}`, async () => {
    const page = await visitAs(MINA, '/account')
    const release = await requestDeletion(page, answered)
    await page.getByTestId('header-back').last().click()
    release()
    await toastOf(page, told).waitFor()
    await page.getByTestId('session-sign-in').waitFor()
  })
}

test('when a request to delete the account got no response, the app says at the next start that the result is unknown', async () => {
  const page = await visitAs(MINA, '/account')
  await requestDeletion(page, false)
  await page.goto(`${app.service.url}/`)
  await toastOf(page, UNSURE).waitFor()
  await page.reload()
  await page.getByTestId('header-menu').waitFor()
  assert.equal(await toastOf(page, UNSURE).count(), 0)
})
