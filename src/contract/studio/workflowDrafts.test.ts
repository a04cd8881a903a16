/*
 * Checks the rules of workflow drafts and of the marks in a direction text. Small valid pieces are
 * built up into a draft in free mode, and each row of the first table replaces some of its
 * top-level fields. The draft's messages pass through `toApiIssues`, while those of a direction
 * field are read directly from the schema's error.
 */
import { toApiIssues } from '../envelope'
import { STUDIO_CINEMA_WIRE_MOVEMENT_IDS } from './cinema'
import { StudioWorkflowDirectionFieldSchema, StudioWorkflowDraftSchema } from './workflowDrafts'

const direction = { text: '', marks: [], tagCache: {} }
/**
 * The first row expects a draft with these blocks to be valid, so it also shows that a block's
 * timing may run from 90 back to 30, unlike a direction mark.
 */
const shot = (shotId: string, ...blockIds: string[]) => ({
  shotId,
  title: '',
  plannedDurationSeconds: 2.5,
  blocks: blockIds.map(blockId => ({ blockId, type: 'action', text: '', timing: { start: 90, end: 30 } })),
  referenceBindingIds: [],
  subjectIds: [],
  direction: { frame: direction, angle: direction, camera: direction },
})

const settings = {
  routeId: 'route',
  inputMode: 'REFERENCES',
  settings: {
    durationSeconds: 120,
    aspectRatio: '9:16',
    outputAudio: true,
    resolution: '720P',
    container: 'MP4',
  },
  firstBindingId: null,
  lastBindingId: null,
}
const free = { promptBody: '', referenceBindingIds: [], referenceBindings: [], settings, episodeId: null }
/**
 * Both shots contain block '1', because block ids must be unique only within their shot.
 */
const shots = {
  shots: [shot('a', '1'), shot('b', '1')],
  referenceBindings: [],
  extraCharacters: [],
  settings,
  episodeId: null,
}
const draft = { schemaVersion: 'studio.workflow-draft.v1', activeAuthoringMode: 'FREE', free, shots }

/**
 * The list must hold at least 34 ids. With fewer, `slice(0, 34)` would return a shorter list and
 * the case for too many movements would no longer exceed the limit.
 */
const MOVEMENTS: readonly string[] = STUDIO_CINEMA_WIRE_MOVEMENT_IDS
const FORMAT = 'This format is not accepted.'
const light = { name: 'Key light', color: '#FFaa00', brightness: 80, diffuse: 0.5, position: 'TOP' }

test.each([
  ['is valid when two shots use the same block id', {}, []],
  [
    'is refused with the same shot twice',
    { shots: { ...shots, shots: [shot('a'), shot('a')] } },
    ['Shot IDs must be unique.'],
  ],
  [
    'is refused with the same block twice in a shot',
    { shots: { ...shots, shots: [shot('a', '1', '1')] } },
    ['Block IDs must be unique within a shot.'],
  ],
  [
    'is refused in cinema mode without a cinema draft',
    { activeAuthoringMode: 'CINEMA' },
    ['시네마 작성 방식에는 시네마 초안이 필요합니다.'],
  ],
  ['is valid in cinema mode with a cinema draft', { activeAuthoringMode: 'CINEMA', cinema: free }, []],
  ['is valid with 33 camera movements', { cinema: { ...free, movements: MOVEMENTS.slice(0, 33) } }, []],
  [
    'is refused with 34 camera movements',
    { cinema: { ...free, movements: MOVEMENTS.slice(0, 34) } },
    ['This value is too long or too large.'],
  ],
  [
    'is refused with the same camera movement twice',
    { cinema: { ...free, movements: ['POV', 'POV'] } },
    ['This value is not accepted.'],
  ],
  ['is valid with a light', { cinema: { ...free, lights: [light] } }, []],
  [
    'is refused with a light without a name',
    { cinema: { ...free, lights: [{ ...light, name: ' ' }] } },
    [FORMAT],
  ],
  [
    'is refused with markup in the name of a light',
    { cinema: { ...free, lights: [{ ...light, name: '<b>' }] } },
    [FORMAT],
  ],
])('a workflow draft %s', (_, fields, expected) => {
  // The spread replaces whole fields without merging them, which is why rows that change `shots`
  // or `cinema` repeat the remaining content.
  const { error } = StudioWorkflowDraftSchema.safeParse({ ...draft, ...fields })
  expect(toApiIssues(error ?? { issues: [] }).map(issue => issue.message)).toEqual(expected)
})

// Offsets count UTF-16 units: the emoji is one character but has length 2, so a mark may end at 2.
// In 'abc', 4 is past the end, while 2 to 1 lies within the text and breaks only the rule on
// order.
test.each([
  ['abc', 0, 3, []],
  ['abc', 0, 4, ['Direction marks use UTF-16 offsets in the current text.']],
  ['🎬', 0, 2, []],
  ['abc', 2, 1, ['Direction range must not be reversed.']],
])('a direction mark on "%s" from %i to %i has the problems %j', (text, start, end, expected) => {
  const field = { ...direction, text, marks: [{ tagId: 'tag', start, end }] }
  const { error } = StudioWorkflowDirectionFieldSchema.safeParse(field)
  expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
})
