import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { doubleTap } from './doubleTap'
import { GALLERY_FOLDER, openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ folder: GALLERY_FOLDER })
})
after(() => app.close())

test('every control in the gallery has an accessible name', async () => {
  const page = await app.visit('/')
  await page.getByRole('heading', { name: 'Sheets' }).waitFor()
  const nameless = await page.evaluate(() =>
    [...document.querySelectorAll('a, input, textarea, [role]')]
      .filter(control =>
        /^(a|input|textarea|button|link|tab|radio|checkbox|switch|menuitem|slider)$/i.test(
          control.getAttribute('role') ?? control.tagName,
        ),
      )
      .filter(control => !control.closest('[aria-hidden=true]'))
      .filter(control => !control.getAttribute('aria-label') && !control.textContent?.trim())
      .map(control => control.outerHTML.slice(0, 200)),
  )
  assert.deepEqual(nameless, [])
})

test("every text has a font weight, as Android's bold text setting cuts off texts without one", async () => {
  const page = await app.visit('/')
  await page.getByRole('heading', { name: 'Sheets' }).waitFor()
  const textsWithoutWeight = await page.evaluate(() => {
    // A style is either inline or a class with a single property.
    const weightClasses = [...document.styleSheets]
      .flatMap(({ cssRules }) => [...cssRules])
      .filter(rule => rule instanceof CSSStyleRule)
      .filter(({ style }) => style.length === 1 && style.fontWeight)
      .map(({ selectorText }) => selectorText)
    const weighted = ['[style*=font-weight]', ...weightClasses].join()
    return [...document.querySelectorAll('[dir=auto]:not(textarea)')]
      .filter(text => text.textContent && !text.closest(weighted))
      .map(text => text.textContent)
  })
  assert.deepEqual(textsWithoutWeight, [])
})

test('a sheet opened by a double tap stays open, and keeps the text typed in it while another page covers it', async () => {
  const page = await app.visit('/sheets')
  await doubleTap(page.getByRole('button', { name: 'Under another page' }))
  const message = page.getByRole('textbox')
  await message.fill('Thank you')
  // Keeps the sheet covered until the Escape key has been pressed, even if this machine is slow.
  await page.evaluate(`{
    const wait = setTimeout
    setTimeout = (run, ms) => (ms === 2000 ? (window.uncover = run) : wait(run, ms))
  }`)
  await page.getByRole('button', { name: 'Cover it for two seconds' }).click()
  await message.waitFor({ state: 'hidden' })
  await page.keyboard.press('Escape')
  await page.evaluate('uncover()')
  await message.waitFor({ state: 'visible' })
  assert.equal(await message.inputValue(), 'Thank you')
  await page.mouse.click(200, 40)
  await message.waitFor({ state: 'detached' })
})
