import { buildTemplateParams } from './buildTemplateParams'
import type { TrackingTemplateInput } from './trackingTemplateIssues'
import type { TrackingTemplateId } from './trackingTemplates'

const now = new Date('2025-01-01T00:00:00Z')

const creative = { language: 'KO', hook: 'TWIST', format: 'VID-15S', ratio: '9x16', version: 'V01' }
const paid = {
  channel: 'META',
  os: 'AND',
  project: 'GTM',
  objective: 'SALES',
  optimization: 'AEO',
  event: 'RENT',
  budget: 'CBO',
  country: 'KR',
  ...creative,
}

function built(id: TrackingTemplateId, input: Omit<TrackingTemplateInput, 'now'>) {
  const result = buildTemplateParams(id, { ...input, now })
  return result.ok ? result : result.issues.map(({ field, code }) => `${field} ${code}`)
}

const PAID_NAME = 'VRD_META_AND_GTM_SALES_AEO_RENT_CBO_KR_KO_250101'
const AD_NAME = 'W0012-E03_KO_TWIST_VID-15S_9x16_V01_2501'

test("returns a link with the ad service's placeholders, and names for the campaign and the ad", () => {
  expect(built('meta_ads', { workCode: ' W0012 ', episodeNumber: 3, fields: paid })).toEqual({
    ok: true,
    output: 'url',
    names: { campaign: PAID_NAME, creative: AD_NAME },
    params: {
      utm_source: 'meta',
      utm_medium: 'paid_social',
      utm_campaign: '{{campaign.name}}',
      utm_term: '{{adset.name}}',
      utm_content: '{{ad.name}}',
      utm_id: '{{campaign.id}}',
    },
  })
  expect(built('google_ads', { workCode: 'W0012', episodeNumber: 3, fields: paid })).toMatchObject({
    output: 'suffix',
    params: { utm_content: AD_NAME },
  })
})

test.each([
  [
    'x_ads',
    { workCode: 'W0012', episodeNumber: 3, fields: { ...paid, date: '240230', platformCampaignId: 'c-1' } },
    ['x', 'paid_social', PAID_NAME.replace('250101', '240230'), AD_NAME, 'c-1'],
  ],
  [
    'organic_post',
    { source: 'youtube', site: 'STUDIO', fields: { ...creative, purpose: 'LAUNCH', note: 'A-1' } },
    ['youtube', 'social', 'VRD_ORG_STD_LAUNCH_2501', 'STD_KO_TWIST_VID-15S_9x16_V01_2501_A-1'],
  ],
  [
    'creator_promo',
    { source: 'youtube', creatorCode: 'CR0001' },
    ['youtube', 'creator', 'VRD_CRT_CR0001_CH', 'CR0001_YT'],
  ],
  [
    'influencer',
    { source: 'x', workCode: 'W0012', episodeNumber: 3, fields: creative },
    ['x', 'influencer', 'VRD_INF_W0012_2501', AD_NAME],
  ],
  ['share', { workCode: 'W0012', episodeNumber: 3 }, ['vorda_share', 'referral', 'VRD_SHR', 'W0012-E03']],
  ['email', { fields: { purpose: 'EVENT' } }, ['newsletter', 'email', 'VRD_EML_EVENT_250101']],
  [
    'push',
    { workCode: 'W0012', fields: { purpose: 'EVENT' } },
    ['vorda_app', 'push', 'VRD_PSH_EVENT_250101', 'W0012'],
  ],
  ['basic', { source: 'blog' }, ['blog', 'VRD_LNK_PLT_2501', 'PLT']],
  [
    'basic',
    {
      source: 'blog',
      workCode: 'W0012',
      medium: ' social ',
      promoterCode: 'PR0123456789AB',
      utm: { id: 'a' },
    },
    ['blog', 'social', 'VRD_LNK_W0012_2501', 'W0012_PR0123456789AB', 'a'],
  ],
  ['basic', { source: 'blog', utm: { content: 'mine', campaign: 'own' } }, ['blog', 'own', 'mine']],
] as [TrackingTemplateId, Omit<TrackingTemplateInput, 'now'>, string[]][])(
  'the template %s turns %j into link parameters',
  (id, input, values) => {
    const result = built(id, input)
    expect('params' in result && Object.values(result.params)).toEqual(values)
  },
)

test.each([
  ['meta_ads', { fields: paid }, ['workCode REQUIRED']],
  ['meta_ads', { fields: paid, site: 'STUDIO', workCode: 'W0012' }, ['workCode NOT_ALLOWED']],
  ['share', { site: 'STUDIO' }, ['site NOT_ALLOWED']],
  [
    'push',
    { fields: { purpose: 'A' }, episodeNumber: 0 },
    ['episodeNumber FORMAT', 'episodeNumber NOT_ALLOWED', 'purpose FORMAT'],
  ],
  ['creator_promo', { source: 'facebook' }, ['creatorCode REQUIRED', 'source NOT_ALLOWED']],
  [
    'basic',
    { source: 'Blog', medium: 'A', promoterCode: 'PR1', utm: { source: 'a', id: '-' } },
    ['source NOT_ALLOWED', 'medium FORMAT', 'promoterCode FORMAT', 'utm.source NOT_ALLOWED', 'utm.id FORMAT'],
  ],
  [
    'share',
    { workCode: 'W12', medium: '', utm: null, promoterCode: '' },
    ['workCode FORMAT', 'medium NOT_ALLOWED', 'utm NOT_ALLOWED', 'promoterCode NOT_ALLOWED'],
  ],
  [
    'email',
    { fields: { date: '251301', hook: 'TWIST', note: '' } },
    ['purpose REQUIRED', 'date FORMAT', 'hook NOT_ALLOWED'],
  ],
] as [TrackingTemplateId, Omit<TrackingTemplateInput, 'now'>, string[]][])(
  'the template %s reports the issues of %j',
  (id, input, issues) => {
    expect(built(id, input)).toEqual(issues)
  },
)

test('refuses values that are not in the tracking dictionary', () => {
  const input = { source: 'x', fields: { ...creative, purpose: 'LAUNCH' }, now }
  const result = buildTemplateParams('organic_post', input, (_, value) => value !== 'x' && value !== 'TWIST')
  expect(result).toEqual({
    ok: false,
    issues: [
      { field: 'source', code: 'NOT_IN_DICTIONARY' },
      { field: 'hook', code: 'NOT_IN_DICTIONARY' },
    ],
  })
})
