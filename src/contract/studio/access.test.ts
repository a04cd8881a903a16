/*
 * Checks how the schemas for the waitlist and the feedback list change their input as they parse
 * it: they trim, convert and fill in defaults. The tests therefore compare the parsed result and
 * not just whether the input was accepted.
 */
import { StudioFeedbackQuerySchema, StudioWaitlistApplyInputSchema } from './access'

/**
 * The spaces around the name and the unsupported language are deliberate, as the first test
 * expects both to be changed.
 */
const application = { name: ' Mina ', locale: 'pt', agreed: true }

test('the texts of a waitlist application are trimmed, and an unsupported language is replaced by English', () => {
  const sent = { ...application, email: ' Mina@Example.COM ', link: ' https://a.example ' }
  expect(StudioWaitlistApplyInputSchema.parse(sent)).toEqual({
    name: 'Mina',
    locale: 'en',
    agreed: true,
    role: 'CREATOR',
    email: 'mina@example.com',
    link: 'https://a.example',
  })
  expect(StudioWaitlistApplyInputSchema.parse({ ...application, locale: 'ko' }).locale).toBe('ko')

  const { error } = StudioWaitlistApplyInputSchema.safeParse({ ...application, link: 'ftp://a.example' })
  expect(error?.issues.map(issue => issue.message)).toEqual(['Link must be http(s).'])
  expect(StudioWaitlistApplyInputSchema.safeParse({ ...application, agreed: false }).success).toBe(false)
})

test('the limit of the feedback list is 50 by default and at most 100', () => {
  expect(StudioFeedbackQuerySchema.parse({})).toEqual({ filter: 'UNREVIEWED', limit: 50 })
  // The limit is sent as text, as in a URL, and comes back as a number.
  expect(StudioFeedbackQuerySchema.parse({ limit: '100' }).limit).toBe(100)
  expect(StudioFeedbackQuerySchema.safeParse({ limit: '101' }).success).toBe(false)
})
