import { z } from 'zod'
import { lazySchema } from '../lazySchema'

const AMOUNT_PATTERN = /^(?:0|[1-9]\d*)(?:\.\d{1,8})?$/
const FRACTION_DIGITS = 8
const STORED_MAX = 9_223_372_036_854_775_807n
const WHOLE_DIGITS_MAX = 11

/** Checks the length first, as converting millions of digits to a number would freeze the app. */
function fitsStorage(amount: string): boolean {
  if (!AMOUNT_PATTERN.test(amount)) return false
  const [whole = '', fraction = ''] = amount.split('.')
  return (
    whole.length <= WHOLE_DIGITS_MAX && BigInt(whole + fraction.padEnd(FRACTION_DIGITS, '0')) <= STORED_MAX
  )
}

/**
 * An amount of studio credits as decimal text. Each amount has only one valid spelling: "1.5", but not "1.50"
 * or "01.5".
 */
export const StudioCreditAmountSchema = lazySchema(() =>
  z
    .string()
    .regex(AMOUNT_PATTERN)
    .refine(amount => !(amount.includes('.') && amount.endsWith('0')), {
      error: 'StudioCredits cannot have trailing fractional zeroes.',
    })
    .refine(fitsStorage, { error: 'StudioCredits exceed the supported storage range.' }),
)
export type StudioCreditAmount = z.infer<typeof StudioCreditAmountSchema>
