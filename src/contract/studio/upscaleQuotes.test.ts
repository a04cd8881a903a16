import { z } from 'zod'
import {
  StudioPaidBytePlusVodQuoteSchema,
  StudioPaidFalTopazQuoteSchema,
  StudioPaidTopazQuoteSchema,
} from './upscaleQuotes'

/** Returns an object with the value of every literal field in the schema. */
const fixed = (schema: z.ZodObject): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(schema.shape).map(([key, field]) => [
      key,
      field instanceof z.ZodObject ? fixed(field) : field instanceof z.ZodLiteral ? field.value : undefined,
    ]),
  )

const MARKUPS = { BASE: ['STANDARD', 13_000], LAUNCH: ['SPICY', 12_500] } as const

const source = { sourceAssetId: 'asset', sourceContentHash: `sha256:${'a'.repeat(64)}` }

function messages(
  schema:
    | typeof StudioPaidTopazQuoteSchema
    | typeof StudioPaidBytePlusVodQuoteSchema
    | typeof StudioPaidFalTopazQuoteSchema,
  phase: keyof typeof MARKUPS | null,
  credits: string,
  usage: Record<string, unknown>,
  fields: object = {},
) {
  const [mode, basisPoints] = phase ? MARKUPS[phase] : []
  const policy = { policyId: 'studio-price-markup', policyVersion: '2026-11-22.v1' }
  const { shape } = schema
  const { error } = schema.safeParse({
    markupSnapshot: phase ? { ...policy, mode, phase, basisPoints } : undefined,
    priceMode: shape.priceMode.value,
    estimatedCredits: credits,
    maxDebitCredits: credits,
    settlementStatus: 'PENDING',
    pricingPolicySnapshot: fixed(shape.pricingPolicySnapshot),
    usageSnapshot: { schemaVersion: shape.usageSnapshot.shape.schemaVersion.value, ...source, ...usage },
    ...fields,
  })
  return (error?.issues ?? []).map(issue => issue.message)
}

const TOPAZ = 'Exact approved Topaz pass-through amount is required.'

test.each([
  ['5000', '2', null, '200', '0.20', []],
  ['5000', '2', 'BASE', '260', '0.20', []],
  ['5000', '2', 'BASE', '200', '0.20', [TOPAZ]],
  ['1234', '4', null, '87', '0.08638', []],
  ['1234', '4', null, '86.38', '0.08638', []],
  ['1234', '4', 'LAUNCH', '108', '0.08638', []],
  ['1234', '4', 'LAUNCH', '107.975', '0.08638', [TOPAZ]],
  ['1', '1', null, '0.04', '0.00004', []],
  ['30000', '4', null, '2100', '2.10', []],
  ['30000', '4', null, '2100', '2.100', [TOPAZ]],
] as const)(
  'a Topaz quote for %s ms with factor %s, markup %s, %s credits and %s dollars has the problems %j',
  (duration, factor, phase, credits, usd, expected) => {
    const usage = {
      sourceDurationMilliseconds: duration,
      factor,
      billableSeconds: Number(duration) / 1000,
      usdUpperBound: usd,
    }
    expect(messages(StudioPaidTopazQuoteSchema, phase, credits, usage)).toEqual(expected)
  },
)

test('a quote that may debit more than its estimate has a wrong price, but malformed usage data is not called a wrong price', () => {
  const usage = { factor: '2', billableSeconds: 5, usdUpperBound: '0.20' }
  const malformed = messages(StudioPaidTopazQuoteSchema, null, '200', {
    ...usage,
    sourceDurationMilliseconds: 'five',
  })
  expect(malformed.length).toBeGreaterThan(0)
  expect(malformed).not.toContain(TOPAZ)

  const valid = { ...usage, sourceDurationMilliseconds: '5000' }
  expect(messages(StudioPaidTopazQuoteSchema, null, '200', valid, { maxDebitCredits: '201' })).toEqual([
    TOPAZ,
  ])
})

const BYTEPLUS = 'Exact BytePlus VOD pass-through amount is required.'

test.each([
  ['STANDARD', '1080P', '24', 'FPS_30', '10000', '41320000', '0.4132', null, '69', []],
  ['STANDARD', '1080P', '24', 'FPS_30', '10000', '41320000', '0.4132', 'BASE', '90', []],
  ['STANDARD', '1080P', '24', 'FPS_30', '10000', '41320000', '0.4132', null, '68', [BYTEPLUS]],
  ['PRO', '4K', '120', 'FPS_120', '30000', '19834560000', '66.1152', null, '33058', []],
  ['FAST', '2K', '30000/1001', 'FPS_30', '1000', '4132000', '0.4132', null, '7', []],
  ['FAST', '2K', '60000/1001', 'FPS_60', '1000', '8264000', '0.8264', null, '14', []],
  ['FAST', '2K', '60000/1001', 'FPS_30', '1000', '4132000', '0.4132', null, '7', [BYTEPLUS]],
  ['FAST', '2K', '29.97', 'FPS_30', '1000', '4132000', '0.4132', null, '7', [BYTEPLUS]],
  ['FAST', '2K', '121', 'FPS_120', '1000', '16528000', '1.6528', null, '28', [BYTEPLUS]],
] as const)(
  'a BytePlus VOD quote for %s to %s at %s fps (%s), %s ms, numerator %s, %s dollars, markup %s and %s credits has the problems %j',
  (tier, resolution, sourceFrameRate, fpsBand, duration, numerator, usd, phase, credits, expected) => {
    const usage = {
      outputDurationMilliseconds: duration,
      sourceFrameRate,
      fpsBand,
      tier,
      scenario: 'GENERAL',
      outputResolution: resolution,
      billedResolution: resolution,
      usdPerOutputMinute: usd,
      exactCredits: { numerator, denominator: '600000' },
    }
    expect(messages(StudioPaidBytePlusVodQuoteSchema, phase, credits, usage)).toEqual(expected)
  },
)

test('the rates of BytePlus VOD double with each step of resolution and frame rate', () => {
  const { rates } = fixed(StudioPaidBytePlusVodQuoteSchema.shape.pricingPolicySnapshot)
  expect(rates).toMatchObject({
    FAST: { '720P': { FPS_30: 1033, FPS_60: 2066, FPS_120: 4132 }, '2K': { FPS_60: 8264 } },
    STANDARD: { '1080P': { FPS_30: 4132 } },
    PRO: { '4K': { FPS_30: 165_288, FPS_120: 661_152 } },
  })
})

const FAL = 'Exact fal Topaz pass-through amount is required.'

test.each([
  ['4K', '60', '3600000/3000', null, '1200', []],
  ['4K', '60', '3600000/3000', 'LAUNCH', '1500', []],
  ['4K', '60', '1200/1', null, '1200', [FAL]],
  ['1080P', '24', '20000/100', null, '200', []],
  ['2K', '30000/1001', '60000/100', null, '600', []],
  ['2K', '60000/1001', '3600000000/3003000', null, '1199', []],
  ['2K', '29.97', '60000/100', null, '600', [FAL]],
] as const)(
  'a fal quote for 10 seconds in %s at %s fps, exact price %s, markup %s and %s credits has the problems %j',
  (resolution, sourceFrameRate, exact, phase, credits, expected) => {
    const [numerator, denominator] = exact.split('/')
    const usage = {
      outputDurationMilliseconds: '10000',
      sourceFrameRate,
      topazModel: 'IRIS',
      outputResolution: resolution,
      factor: '2.25',
      usdCentsPerSecond: resolution === '1080P' ? 2 : 6,
      exactCredits: { numerator, denominator },
    }
    expect(messages(StudioPaidFalTopazQuoteSchema, phase, credits, usage)).toEqual(expected)
  },
)
