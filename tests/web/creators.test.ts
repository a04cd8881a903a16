import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test('the embedded creator center opens its pages, saves files, and asks before unsaved notes are lost', async () => {
  const page = await app.visit(`/creator-tools?path=${encodeURIComponent('/en/creators/partners/sns')}`)
  const site = page.frameLocator('iframe')
  await site.getByRole('button', { name: 'A page of the creator center' }).click()
  await page.getByTestId('creator-section-settings').click()
  await site.getByText('/settings').waitFor()
  await page.locator('[data-testid=creator-section-settings][aria-selected=true]').waitFor()

  const notes = site.getByRole('textbox', { name: 'Notes' })
  await notes.fill('The ferry leaves at ten.')
  const back = page.getByRole('button', { name: 'Back' }).first()
  await back.click()
  await page.getByRole('button', { name: 'Keep editing' }).click()
  assert.equal(await notes.inputValue(), 'The ferry leaves at ten.')

  const saved = page.waitForEvent('download')
  await site.getByRole('button', { name: 'Save the notes as a file' }).click()
  assert.equal((await saved).suggestedFilename(), 'Episode 1_ notes.txt')
  await site.getByRole('button', { name: 'Save the notes', exact: true }).click()
  await back.click()
  await site.getByText('/content').waitFor()
})

test("a warning about unsaved notes also appears on a reload and on the browser's back button", async () => {
  const page = await app.visit('/my')
  await page.getByText('Become a creator').click()
  const notes = page.frameLocator('iframe').getByRole('textbox', { name: 'Notes' })
  await notes.fill('The ferry leaves at ten.')
  const question = page.waitForEvent('dialog')
  await page.evaluate(() => setTimeout(() => location.reload()))
  await (await question).dismiss()
  assert.equal(await notes.inputValue(), 'The ferry leaves at ten.')
  await page.evaluate(() => history.back())
  await page.getByRole('button', { name: 'Leave' }).click()
  await page.getByText('Become a creator').waitFor()
  assert.equal(new URL(page.url()).pathname, '/my')
})
