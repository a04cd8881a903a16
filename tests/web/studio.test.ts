import assert from 'node:assert/strict'
import path from 'node:path'
import { after, before, test } from 'node:test'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { doubleTap, tapTwice } from './doubleTap'
import { APP_FOLDER, GALLERY_FOLDER, openApp } from './openApp'
import { toastOf } from './toastOf'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ as: 'viewer' })
})
after(() => app.close())

const film = path.join(__dirname, '../../service/content/media/videos/classroom.mp4')

test('viewers find a work that a creator has published in a new channel', async () => {
  const page = await app.visit('/account/new-channel')
  const id = (testId: string | RegExp) => page.getByTestId(testId)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await id('field-channel-name').fill('Night Shift')
  await id('field-handle').fill('night-shift')
  await id('channel-terms').click()
  await doubleTap(id('channel-save'))
  await page.getByText('Night Shift').first().waitFor()
  const channels = await page.evaluate(async () => (await (await fetch('/api/beta/channels')).json()).data)
  assert.equal(channels.length, 1, 'two taps open one channel')

  app.serveApp(GALLERY_FOLDER)
  await page.goto(`${app.service.url}/creator-center/${channels[0].id}`)

  await id('create-work').click()
  await id('work-title').fill('Night Bus')
  await id('field-synopsis').fill('It never stops.')
  await id('creator-rating-12+').click()
  // The service creates the work, but its response is lost.
  app.service.setNetworkConditions({ kind: 'lost', calls: 'POST /api/beta/channels' })
  await doubleTap(button('Create draft'))
  await id('studio-tab-media').click()
  app.service.setNetworkConditions({})
  const chooser = page.waitForEvent('filechooser')
  await button('Choose file').click()
  await (await chooser).setFiles(film)
  await button('Upload file').click()
  await page.getByText('classroom.mp4 · VIDEO · READY').waitFor()

  await id('studio-tab-episodes').click()
  for (const index of [0, 1, 2]) {
    await doubleTap(id('add-episode'))
    await id(`episode-${index}-title`).fill(`Stop ${index + 1}`)
    await id(`episode-${index}-video`).click()
    await page.getByRole('button', { name: /^classroom/ }).click()
  }
  await id('episode-1-paid').click()
  await id('toggle-episodes.2.releaseAt').click()
  const day = page.getByRole('textbox', { name: /^Release date/ })
  await day.press('End')
  await day.press('Backspace')
  assert.equal(await day.count(), 1, 'a deleted digit deletes the schedule')
  await day.fill('2099-01-01')

  // A slow double tap must add or remove only one video or episode.
  for (const [tab, add, remove] of [
    ['studio-tab-videos', 'add-special', 'Remove video'],
    ['studio-tab-episodes', 'add-episode', 'Remove episode'],
  ] as const) {
    await id(tab).click()
    const there = await button(remove).count()
    for (const more of [1, 2]) {
      await tapTwice(id(add), 300)
      if (add === 'add-episode') await id(`episode-${there + more - 1}-title`).fill('Too many')
    }
    await tapTwice(button(remove).nth(there), 300)
    assert.equal(await button(remove).count(), there + 1, remove)
    await button(remove).nth(there).click()
    assert.equal(await button(remove).count(), there, remove)
  }

  await id('preview-work').click()
  await page.getByRole('button', { name: /back/i }).first().click()
  await id('add-episode').waitFor()
  assert.equal(await button('Keep editing').count(), 0, 'the way back to a page is no way out of it')

  // The service saves the draft, but its response is lost.
  app.service.setNetworkConditions({ kind: 'lost', calls: '/draft' })
  await doubleTap(button('Save draft'))
  await page.getByText('All changes saved').waitFor()
  app.service.setNetworkConditions({})

  await doubleTap(id('submit-work-review'))
  await page.getByText('This version is already in review.').waitFor()
  while (!(await id('studio-tab-products').isVisible())) await button('Reload saved draft').click()
  await id('studio-tab-products').click()
  await id('product-episode-2').click()
  await id('price-more').click()
  await doubleTap(id('save-access-product'))
  await page.getByText('Stop 2 · 80 coins').waitFor()
  await doubleTap(id('publish-work'))
  await page.getByText('This version is already published.').waitFor()

  const { data } = await page.evaluate(async () => (await fetch('/api/works/night-bus?locale=en')).json())
  assert.deepEqual(
    data.episodes.map(({ access }: { access: { state: string; priceCoins?: number } }) => [
      access.state,
      access.priceCoins,
    ]),
    [
      ['FREE', undefined],
      ['LOCKED', 80],
      ['COMING_SOON', undefined],
    ],
  )

  app.serveApp(APP_FOLDER)
  await page.context().clearCookies()
  await page.goto(`${app.service.url}/search`)
  await page.getByRole('textbox').first().fill('night bus')
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: /^Night Bus/ }).click()
  await page.getByText('Watch Episode 1').click()
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some(video => video.currentTime > 0.3),
  )
})

test('when the session ends, unsaved text in the creator center is still there after signing in again', async () => {
  const studio = await openApp({ as: 'creator', folder: GALLERY_FOLDER })
  const page = await studio.visit('/studio')
  const id = await page.evaluate(async () => {
    const { data } = await (await fetch('/api/beta/channels')).json()
    return data.find(({ role }: { role: string }) => role === 'OWNER').id
  })
  const [, creator] = SAMPLE_ACCOUNTS
  for (const [place, open, field] of [
    ['settings', null, 'field-about-your-channel'],
    ['community', /^comment-reply-/, /^comment-body-/],
  ] as const) {
    await page.goto(`${studio.service.url}/creator-center/${id}/${place}`)
    if (open) await page.getByTestId(open).first().click()
    await page.getByTestId(field).fill('We film at night.')
    await page.context().clearCookies()
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await toastOf(page, 'Sign in again. What you wrote is still here.').waitFor()

    await page.getByTestId('button-sign-in').click()
    await page.getByRole('button', { name: 'Continue with email' }).click()
    await page.locator('input:focus').waitFor()
    await page.keyboard.type(creator.email)
    await page.keyboard.press('Enter')
    await page.getByRole('textbox', { name: 'Password', exact: true }).fill(creator.password)
    await page.keyboard.press('Enter')
    await page.getByRole('heading', { name: 'Kit' }).waitFor()
    await page.goBack()
    await page.waitForFunction(() =>
      [...document.querySelectorAll('textarea')].some(({ value }) => value === 'We film at night.'),
    )
  }
  await studio.close()
})
