import { publishBlockReason, submitBlockReason } from './blockReasons'
import { workStage, type ReleaseRights, type WorkStageFields } from './workStage'

const draft: WorkStageFields = {
  status: 'DRAFT',
  version: 2,
  publishedVersion: null,
  requestedVersion: null,
  review: null,
}
const approved = { verdict: 'APPROVED' } as const
const live = { status: 'PUBLISHED', publishedVersion: 1 } as const
const missing: ReleaseRights = { rights: 'MISSING' }

test.each<[string, Partial<WorkStageFields>, ReleaseRights, string, string, RegExp]>([
  ['new draft', {}, null, 'draft', 'Draft', /submit it for review/],
  [
    'version in review, in spite of an older verdict',
    { requestedVersion: 2, review: approved },
    null,
    'review',
    'In review',
    /Nothing to do/,
  ],
  [
    'version with requested changes',
    { review: { verdict: 'CHANGES_REQUESTED' } },
    null,
    'draft',
    'Changes requested',
    /apply/,
  ],
  [
    'published work with requested changes',
    { ...live, review: { verdict: 'CHANGES_REQUESTED' } },
    null,
    'draft',
    'Published',
    /before publishing\.$/,
  ],
  [
    'approved version',
    { review: approved },
    { rights: 'READY' },
    'approved',
    'Ready to publish',
    /^VORDA operations approved this version\. You publish it when you are ready\.$/,
  ],
  [
    'approved version without rights',
    { review: { verdict: 'AUTO_APPROVED' } },
    missing,
    'approved',
    'Approved · waiting for rights',
    /^This version was approved automatically\. You can publish once/,
  ],
  [
    'published work with a newer draft',
    live,
    null,
    'approved',
    'Published',
    /publish your saved draft directly/,
  ],
  [
    'published work with a draft in review',
    { ...live, requestedVersion: 2 },
    null,
    'review',
    'Published',
    /verdict/,
  ],
  ['paused work', { status: 'PAUSED', publishedVersion: 2 }, null, 'published', 'Paused', /bring it back/],
])('shows the state and the next step of this work: %s', (_, changes, readiness, id, state, next) => {
  const work = { ...draft, ...changes }
  expect(workStage(work, readiness)).toEqual({
    id,
    state,
    next: expect.stringMatching(next),
    hidden: work.status !== 'PUBLISHED',
    draftAhead: work.publishedVersion === 1,
  })
})

const idle = { busy: false, dirty: false, episodes: 1, videos: 0 }

test.each<[Partial<WorkStageFields>, Partial<typeof idle>, RegExp]>([
  [{}, {}, /^allowed$/],
  [live, { busy: true }, /already approved/],
  [{}, { busy: true, dirty: true }, /Wait/],
  [{}, { dirty: true }, /Save your changes/],
  [{}, { episodes: 0 }, /at least one episode or short/],
  [{ requestedVersion: 2 }, {}, /already in review/],
  [{ review: approved }, {}, /already has a review/],
])(
  'submitting a work with %j from an editor with the state %j results in: %s',
  (changes, context, reason) => {
    const shown = submitBlockReason({ ...draft, ...changes }, { ...idle, ...context })
    expect(shown ?? 'allowed').toMatch(reason)
  },
)

test.each<[Partial<WorkStageFields>, ReleaseRights, RegExp]>([
  [{}, null, /needs an approved review/],
  [{ review: approved }, null, /^allowed$/],
  [{ review: approved }, missing, /not confirmed yet/],
  [{ review: approved }, { rights: 'EPISODES_NOT_COVERED' }, /every episode yet/],
  [{ ...live, review: { verdict: 'CHANGES_REQUESTED' } }, null, /requested changes/],
  [live, null, /^allowed$/],
  [{ status: 'PUBLISHED', publishedVersion: 2 }, null, /already published/],
  [{ status: 'PAUSED', publishedVersion: 2 }, null, /^allowed$/],
])('publishing a work with %j and the release rights %j results in: %s', (changes, readiness, reason) => {
  const shown = publishBlockReason({ ...draft, ...changes }, idle, readiness)
  expect(shown ?? 'allowed').toMatch(reason)
})
