import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { verificationWords } from '@/rules/auth/adultVerificationCopy'
import { series } from '../../service/content/catalog'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test('an adults-only episode plays after the viewer has verified their age by phone in an embedded page', async () => {
  const episode = series.flatMap(({ episodes }) => episodes).find(({ adult, price }) => adult && price === 0)
  assert.ok(episode)
  const page = await app.visit('/service')
  const post = (path: string, method: string, data: object) =>
    page.request.fetch(app.service.url + path, { method, data, headers: { origin: app.service.url } })
  await post('/api/auth/sign-in/email', 'POST', { email: 'viewer@vorda.example', password: 'watch-it-all' })
  await post('/api/me', 'PATCH', { locale: 'ko' })

  const words = verificationWords('ko')
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
  const check = async (end: string) => {
    await press(words.phoneMethod)
    await page.frameLocator('iframe').getByText(end).click()
  }
  await page.goto(`${app.service.url}/watch/${episode.id}`)
  await page.getByTestId('locked-verify-age').click()
  await page.getByText(words.gateTitle).waitFor()
  await press(words.verifyAction)
  await check('Cancel the check')
  await press(words.tryVerification)
  // This page closes by itself after a moment.
  const completed = page.getByText(words.completeTitle).waitFor()
  await check('I am 19 or older')
  await completed
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
})
