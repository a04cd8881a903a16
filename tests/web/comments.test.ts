import assert from 'node:assert/strict'
import { randomUUID } from 'node:crypto'
import { after, before, test } from 'node:test'
import { request, type Page } from 'playwright-core'
import { sampleId } from '../../service/content/sampleId'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { look, tapTwice } from './doubleTap'
import { openApp } from './openApp'
import { pressOnPlayer } from './pressOnPlayer'
import { toastOf } from './toastOf'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ width: 360, height: 800, systemBars: true, as: 'viewer' })
})
after(() => app.close())

const KEYBOARD = 300

/** Simulates a keyboard, which the test browser never shows. */
const raiseKeyboard = (page: Page, height: number) =>
  page.evaluate(covered => {
    const view = window.visualViewport
    if (!view) return
    Object.defineProperty(view, 'height', { configurable: true, value: window.innerHeight - covered })
    view.dispatchEvent(new Event('resize'))
  }, height)

/** Returns a request context in which another sample account is signed in. */
async function signInAs(role: string) {
  const { url } = app.service
  const other = await request.newContext({ baseURL: url, extraHTTPHeaders: { origin: url } })
  const { email, password } = SAMPLE_ACCOUNTS.find(account => account.role === role)!
  await other.post('/api/auth/sign-in/email', { data: { email, password } })
  return other
}

/** The API path of the comments on the page's episode. */
const threadOf = (page: Page) => `/api/beta/episodes/${page.url().split('/').pop()}/comments`

/** Edits a comment, and checks that the form is above the keyboard. */
async function change(page: Page, from: string, to: string) {
  const mine = page.getByTestId('comment').filter({ hasText: from }).first()
  await mine.getByTestId('comment-menu').click()
  await page.getByText('Edit', { exact: true }).last().click()
  // The closing menu takes the focus, so this waits until it is gone.
  await page.getByText('Delete', { exact: true }).waitFor({ state: 'detached' })
  await page.getByTestId('edit-comment').tap()
  await page.getByTestId('edit-comment').fill(to)
  await raiseKeyboard(page, KEYBOARD)
  const save = page.getByTestId('save-comment')
  await page.waitForFunction(([button, foot]) => button && button.getBoundingClientRect().bottom <= foot, [
    await save.elementHandle(),
    800 - KEYBOARD,
  ] as const)
  const field = await page.getByTestId('edit-comment').boundingBox()
  assert.ok(field && field.y > 0)
  await save.tap()
  await page.getByTestId('comment').getByText(to).first().waitFor()
  await raiseKeyboard(page, 0)
}

test('the form for editing a comment is above the keyboard, both beside a video and on a series page', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').click()
  await page.getByTestId('comments-preview').click()
  await page.getByTestId('comment-field').fill('The ferry is late')
  await page.getByTestId('post-comment').click()
  await change(page, 'The ferry is late', 'The ferry is early')

  await page.goto('/work/the-last-ferry-waits')
  await page.getByText('Community', { exact: true }).click()
  await page.getByText('Newest', { exact: true }).click()
  await change(page, 'The ferry is early', 'The ferry has gone')
})

test('"Show less" scrolls to the beginning of a comment, but only if that is out of view', async () => {
  const page = await app.visit('/work/three-grandmothers-one-scooter')
  await page.getByTestId('work-play').click()
  await page.getByTestId('comments-preview').click()
  await page.getByTestId('comment-field').fill('Every line\n'.repeat(40))
  await page.getByTestId('post-comment').click()
  await page.getByText('Read more').waitFor()

  await page.goto('/work/three-grandmothers-one-scooter')
  const translated = page.waitForResponse(/comment-translations\/demand/)
  await page.getByText('Community', { exact: true }).click()
  // Comments move up when "Translating…" disappears above them.
  await translated
  await page.getByText('Translating…').first().waitFor({ state: 'hidden' })
  const comment = page.getByTestId('comment').filter({ hasText: 'Every line' })
  const top = async () => (await comment.boundingBox())!.y
  /**
   * Collapses the comment while it begins `distance` points below the top of the page's scrolling part.
   * Returns where on the screen that is.
   */
  async function collapseAt(distance: number) {
    await comment.getByText('Read more').click()
    await comment.getByText('Show less').waitFor()
    await comment.evaluate((card, margin) => {
      card.style.scrollMarginTop = `${margin}px`
      card.scrollIntoView()
    }, distance)
    await page.waitForTimeout(300)
    const collapsedAt = await top()
    // Unlike `click`, this doesn't scroll to the button.
    await comment.getByText('Show less').dispatchEvent('click')
    return collapsedAt
  }
  const visibleTop = await collapseAt(200)
  await page.waitForTimeout(1000)
  assert.equal(await top(), visibleTop)

  await collapseAt(-300)
  await page.waitForFunction(
    ([author, tab]) => author.getBoundingClientRect().top >= tab.getBoundingClientRect().bottom,
    [
      await comment.getByText('Mina').elementHandle(),
      await page.getByTestId('work-tab-community').elementHandle(),
    ] as const,
  )
})

test("above the comments, the player's buttons do not overlap in a small window, and are hidden while the viewer types in landscape", async () => {
  const page = await app.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', 1)}`)
  await page.getByTestId('comments-preview').click()
  await page.getByTestId('comment').first().waitFor()
  await page.setViewportSize({ width: 360, height: 424 })
  // The player's buttons stay visible while the video is paused.
  await pressOnPlayer(page, 'Pause')
  const places = await Promise.all(
    ['player-clock', 'player-back-10', 'player-play', 'player-forward-10', 'enter-fullscreen'].map(
      async id => {
        const box = await page.getByTestId(id).boundingBox()
        assert.ok(box)
        return box
      },
    ),
  )
  places.reduce((left, right) => {
    assert.ok(left.x + left.width <= right.x)
    return right
  })

  await page.setViewportSize({ width: 720, height: 360 })
  await page.getByTestId('comment-field').click()
  await raiseKeyboard(page, 190)
  const back = page.getByTestId('conversation-back')
  await page.waitForFunction(
    button => {
      const { x, y, width, height } = button?.getBoundingClientRect() ?? new DOMRect()
      return !button?.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    },
    await back.elementHandle(),
  )
})

test('comments on a scheduled or locked episode start right below its picture, and have enough room in landscape', async () => {
  const begins = async (page: Page, stage: string) => {
    await page.getByTestId('comments-preview').click()
    await page.waitForFunction(
      ids => {
        const [above, sheet] = ids.map(id =>
          document.querySelector(`[data-testid=${id}]`)?.getBoundingClientRect(),
        )
        return above && sheet && Math.abs(above.bottom - sheet.top) <= 1
      },
      [stage, 'comments-sheet'],
    )
  }
  const scheduled = await app.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', 8)}`)
  await scheduled.getByText('Leave a comment while you wait for the premiere.').waitFor()
  await begins(scheduled, 'scheduled-stage')

  const locked = await app.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', 4)}`)
  await locked.getByTestId('sheet-rent').waitFor()
  await locked.keyboard.press('Escape')
  await begins(locked, 'locked-stage')
  await locked.setViewportSize({ width: 800, height: 360 })
  await locked.waitForFunction(
    sheet => (sheet?.getBoundingClientRect().height ?? 0) > 200,
    await locked.getByTestId('comments-sheet').elementHandle(),
  )
})

test('a viewer who is blocked from commenting sees the reason and keeps the text', async () => {
  const page = await app.visit('/work/three-grandmothers-one-scooter')
  await page.getByTestId('work-play').click()
  await page.getByTestId('comments-preview').click()
  const field = page.getByTestId('comment-field')
  await field.fill('First!')
  await page.getByTestId('post-comment').click()
  await page.getByTestId('comment').getByText('First!').waitFor()

  const creator = await signInAs('creator')
  const [comment] = (await (await creator.get(`${threadOf(page)}?sort=NEWEST`)).json()).data.items
  assert.ok(
    (await creator.put(`/api/beta/comments/${comment.id}/channel-block`, { data: { blocked: true } })).ok(),
  )

  app.allowError('status of 403')
  await field.fill('Second!')
  await page.getByTestId('post-comment').click()
  await page.getByText('You can’t post comments or replies in this channel.').waitFor()
  assert.equal(await field.inputValue(), 'Second!')
})

test('each comment action is announced once to screen readers and keeps the keyboard focus', async () => {
  const page = await app.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', 1)}`)
  await page.getByTestId('comments-preview').click()
  const field = page.getByRole('textbox')
  const said = page.locator('[aria-live] p')
  /** Checks that `press` announces `text`, which is then removed, and that the field has the focus. */
  async function hears(text: string, press: () => Promise<void>) {
    const heard = said.ariaSnapshot()
    await press()
    assert.equal(await heard, `- paragraph: ${text}`)
    assert.ok(await field.evaluate(element => element === document.activeElement))
    await said.waitFor({ state: 'detached' })
  }
  await field.focus()
  // Moves the focus past the buttons that add a Thanks or a scene, to the checkbox "Contains spoilers".
  for (const key of ['Tab', 'Tab', 'Tab', 'Space']) await page.keyboard.press(key)
  await page.getByRole('checkbox', { name: 'Contains spoilers', checked: true }).press('Space')
  await field.fill('Hold the boat')
  const post = page.getByRole('button', { name: 'Comment', exact: true })
  await hears('Comment posted', () => post.press('Enter'))

  const other = page.getByTestId('comment').filter({ hasText: '통영사람' }).first()
  await other.getByText('Reply', { exact: true }).click()
  await hears('Reply cancelled', () => page.getByTestId('cancel-reply').press('Enter'))
  await other.getByText('Reply', { exact: true }).click()
  await field.fill('I waited, too')
  await hears('Comment posted', () => page.getByRole('button', { name: 'Post reply' }).click())
  await other.getByText('I waited, too').waitFor()

  await other.getByTestId('comment-menu').first().click()
  await hears('You blocked 통영사람', () => page.getByText('Block user', { exact: true }).click())

  await page.getByTestId('comment').filter({ hasText: 'Callum' }).getByTestId('comment-menu').click()
  await page.getByText('Report', { exact: true }).click()
  await page.getByTestId('report-send').click()
  await page.getByRole('button', { name: 'Done' }).press('Enter')
  await page.locator('[aria-label="Show the comment you reported"]:focus').waitFor()
})

test('the buttons of a comment form react to the first tap, even while the viewer is typing in the field', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').tap()
  await page.getByTestId('comments-preview').tap()
  await page.getByTestId('comment-field').waitFor()
  await look(page)
  await page.getByTestId('comment-field').tap()
  await page.getByRole('checkbox', { name: 'Contains spoilers' }).tap()
  await page.getByRole('checkbox', { name: 'Contains spoilers', checked: true }).tap()
  await page.getByTestId('comment-scene').tap()
  await page.getByText('Remove scene').waitFor()

  await page.getByTestId('comment-field').fill('With one finger')
  await page.getByTestId('post-comment').tap()
  const mine = page.getByTestId('comment').filter({ hasText: 'With one finger' })
  await mine.getByTestId('comment-menu').tap()
  await page.getByText('Edit', { exact: true }).tap()
  await page.getByText('Delete', { exact: true }).waitFor({ state: 'detached' })
  await page.getByTestId('edit-comment').tap()
  await page.getByTestId('edit-comment').fill('With one thumb')
  await page.getByTestId('save-comment').tap()
  await page.getByTestId('comment').getByText('With one thumb').waitFor()
})

test('tapping twice to send a comment posts it once and shows the list again', async () => {
  // Opens the first episode directly. After the earlier tests, the series page may continue with an episode
  // that has no comments.
  const page = await app.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', 1)}`)
  await page.getByTestId('comments-preview').tap()
  await page.getByTestId('comment').first().waitFor()
  // At this width, an empty field is taller than one with a short text. Posting empties the field, so it
  // grows and is under the finger at the second tap.
  await page.setViewportSize({ width: 336, height: 800 })
  await look(page)
  await page.getByTestId('comment-field').tap()
  await page.getByTestId('comment-field').fill('Twice')
  await tapTwice(page.getByTestId('post-comment'), 100)
  const sent = page.getByTestId('comment').filter({ hasText: 'Twice' })
  await sent.getByTestId('comment-like').tap()
  assert.equal(await sent.count(), 1)
})

test('a reply opened from a notification can be answered, and the answer appears below it', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').tap()
  await page.getByTestId('comments-preview').tap()
  await page.getByTestId('comment-field').fill('Who else waits?')
  await page.getByTestId('post-comment').tap()
  await page.getByTestId('comment').getByText('Who else waits?').waitFor()
  const creator = await signInAs('creator')
  const [{ id }] = (await (await creator.get(`${threadOf(page)}?sort=NEWEST`)).json()).data.items
  const answer = { body: 'I do', parentId: id, spoiler: false, anchor: null, idempotencyKey: randomUUID() }
  assert.ok((await creator.post(threadOf(page), { data: { ...answer, asCreator: false } })).ok())

  await page.goto('/notification-inbox')
  await page.getByTestId('inbox-comments').tap()
  await page.getByText('replied to your comment').first().tap()
  const linked = page.getByTestId('linked-comment')
  await linked.getByText('Reply', { exact: true }).tap()
  await page.getByText('Replying to Jun').waitFor()
  await page.getByTestId('comment-field').fill('Then we are two')
  const sending = page.waitForRequest(sent => sent.method() === 'POST' && sent.url().endsWith('/comments'))
  await page.getByTestId('post-comment').tap()
  assert.equal((await sending).postDataJSON().parentId, id)
  await linked.getByText('Then we are two').waitFor()
})

/** Ends the session. Returns the cookies that restore it. */
async function endSession(page: Page) {
  const cookies = await page.context().cookies()
  await page.context().clearCookies()
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await toastOf(page, KEPT).waitFor()
  return cookies
}

const KEPT = 'Sign in again. What you wrote is still here.'

test('when the session ends while the viewer comments on a post, "Sign in" appears where the field was', async () => {
  const page = await app.visit(`/post/${sampleId('post', 'lantern-row', 'One of the forty-one letters')}`)
  const field = page.getByTestId('comment-field')
  await field.fill('Signed out meanwhile')
  const written = await field.boundingBox()
  const cookies = await endSession(page)
  const signIn = await page.getByTestId('composer-sign-in').boundingBox()
  // Some elements above the field disappear with the session, so the button is not exactly where the field
  // was.
  assert.ok(written && signIn && Math.abs(signIn.y - written.y) < 100)
  await page.context().addCookies(cookies)
})

test('a page for signed-in viewers scrolls up to "Sign in" when the session ends', async () => {
  const page = await app.visit('/submit')
  await page.getByTestId('submission-episode-0-title').fill('Signed out meanwhile')
  const cookies = await endSession(page)
  const signIn = await page.getByTestId('button-sign-in').boundingBox()
  assert.ok(signIn && signIn.y > 0)
  await page.context().addCookies(cookies)
})

test('comments stay open when the session ends, and the unsent text returns only for the viewer who wrote it', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').tap()
  await page.getByTestId('comments-preview').tap()
  const field = page.getByTestId('comment-field')
  await field.fill('Signed out meanwhile')
  const cookies = await endSession(page)
  await page.getByTestId('composer-sign-in').waitFor()
  await page.context().addCookies(cookies)
  await page.reload()
  await page.getByTestId('comments-preview').tap()
  await page.waitForFunction(
    input => input instanceof HTMLTextAreaElement && input.value === 'Signed out meanwhile',
    await field.elementHandle(),
  )

  // Another viewer signs in, in another tab.
  const creator = await signInAs('creator')
  await page.context().addCookies((await creator.storageState()).cookies)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.waitForFunction(() => {
    const now = document.querySelector('[data-testid=comment-field]')
    return now instanceof HTMLTextAreaElement && now.value === ''
  })
  assert.equal(await toastOf(page, KEPT).count(), 0)
})
