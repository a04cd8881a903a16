import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ width: 360, height: 800, bars: true })
})
after(() => app.close())

const plays = (page: Page) =>
  page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some(({ currentTime, paused }) => !paused && currentTime > 0.3),
  )

test('a guest finds a series, meets a locked episode, opens an account, rents it and finds the place again', async () => {
  const page = await app.visit('/search')
  await page.getByRole('link', { name: 'Second Pour' }).click()
  await page.getByText('Watch Episode 1').click()
  await plays(page)
  await page.getByText('Episode 4 ·').last().click()
  await page.getByText('Sign in to see access options').click()
  await page.getByText('Create account').click()
  await page.getByLabel('Name', { exact: true }).last().fill('Ara')
  await page.getByLabel('Email', { exact: true }).last().fill('ara@vorda.example')
  await page.getByLabel('Password', { exact: true }).last().fill('a-long-password')
  await page.getByRole('button', { name: 'Create account', exact: true }).last().click()
  await page.getByText('Ask the development operator for the captured link').waitFor()

  const mails = await app.visit('/service')
  await mails.getByText('Confirm your e-mail for VORDA').first().click()
  await mails.getByText('Latest episodes').waitFor()
  await mails.close()
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByText('70 free coins added').waitFor()
  await page.getByText('Explore stories').click()
  await page.goBack()
  const rent = page.getByTestId('sheet-rent')
  await rent.click()
  await page.getByText('Not now').click()
  await rent.click()
  await plays(page)
  await page.waitForTimeout(4000)

  await page.goto('/')
  await page.getByRole('button', { name: /^Second Pour · .* · Continue watching$/ }).click()
  await plays(page)
  assert.match(page.url(), /\/watch\//)
  assert.deepEqual(app.complaints, [])
})
