import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { doubleTap, look } from './doubleTap'
import { openApp } from './openApp'
import { pressOnPlayer } from './pressOnPlayer'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ promptsAnswered: false, timezoneId: 'Europe/Berlin' })
})
after(() => app.close())

const [{ email, password }] = SAMPLE_ACCOUNTS

test('on a small phone, the prompt that asks for consent to measurement does not cover the first play button', async () => {
  const page = await app.visit('/service')
  await page.setViewportSize({ width: 360, height: 720 })
  await page.goto(app.service.url)
  const play = await page.getByRole('button', { name: /^Watch episode 1 of/ }).elementHandle()
  await page.waitForFunction(button => {
    const question = document.querySelector('[data-testid=app-analytics-choice]')
    return question && button && button.getBoundingClientRect().bottom <= question.getBoundingClientRect().top
  }, play)
})

test('on a small phone, a guest can leave the measurement prompt open and press "Continue with email"', async () => {
  const page = await app.visit('/my')
  await page.setViewportSize({ width: 360, height: 800 })
  await page.getByTestId('app-analytics-choice').waitFor()
  await page.getByTestId('session-sign-in').click()
  const button = page.getByRole('button', { name: 'Continue with email' })
  await button.waitFor()
  await look(page)
  const { x, y, width, height } = (await button.boundingBox()) ?? assert.fail()
  // `click` would first scroll a covered button into view.
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await page.getByRole('textbox', { name: 'Email' }).waitFor({ timeout: 15_000 })
})

test('an episode can be minimized and closed while the measurement prompt is open', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('app-analytics-choice').waitFor()
  await page.getByText('Watch Episode 1').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  await pressOnPlayer(page, 'Minimize')
  await page.getByRole('button', { name: 'Close the mini player' }).click()
  await page.getByTestId('mini-player').waitFor({ state: 'detached' })
})

test('nothing is measured before the viewer chooses, and a refusal is sent to the service after signing in', async () => {
  const page = await app.visit('/creator/lantern-row')
  await page.setViewportSize({ width: 360, height: 752 })
  await page.getByText('The Last Ferry Waits').first().waitFor()
  await page.getByTestId('app-analytics-choice').waitFor()
  await look(page)
  await doubleTap(page.getByTestId('app-analytics-deny'))
  await page.getByTestId('app-analytics-choice').waitFor({ state: 'detached' })
  await page.waitForTimeout(500)
  assert.equal(new URL(page.url()).pathname, '/creator/lantern-row', 'the second tap goes nowhere')

  const signIn = { data: { email, password }, headers: { origin: app.service.url } }
  const signedIn = await page.request.post(`${app.service.url}/api/auth/sign-in/email`, signIn)
  assert.ok(signedIn.ok())
  const refused = page.waitForRequest(
    request => request.url().endsWith('/mmp-consent') && request.postDataJSON().analytics === false,
  )
  await page.reload()
  await refused
  assert.equal(await page.getByTestId('app-analytics-choice').count(), 0)
  assert.equal(await page.evaluate(() => localStorage.getItem('vorda-pretend-measured')), null)
})
