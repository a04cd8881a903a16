import { editorStepsDone, editorTabIssueCounts, editorTabsFor } from './editorTabs'

test('shows the media tab only for an editable work, and the products tab only when prices can be set', () => {
  expect(editorTabsFor({ editable: false, pricingReady: false })).toEqual(['details', 'episodes', 'videos'])
  expect(editorTabsFor({ editable: true, pricingReady: true })).toHaveLength(5)
})

test('counts each issue on the tab of its field', () => {
  const keys = ['metadata.slug', 'metadata.title', 'episodes.0.number', 'videos', 'expectedVersion']
  expect(editorTabIssueCounts(keys)).toEqual({ details: 2, episodes: 1, videos: 1 })
})

test('the step "Attach the video to an episode" is done when every episode has a playable video', () => {
  const metadata = { title: 'Night Bus', slug: 'night-bus', synopsis: ' ' }
  const assets = [
    { id: 'v1', kind: 'VIDEO', status: 'READY' },
    { id: 'v2', kind: 'VIDEO', status: 'PROCESSING' },
  ] as const
  const steps = (...videos: (string | null)[]) =>
    editorStepsDone({ metadata, episodes: videos.map(videoAssetId => ({ videoAssetId })) }, assets)
  expect(steps('v1')).toEqual({ details: false, media: true, episodes: true })
  expect(steps('v1', 'v2').episodes).toBe(false)
  expect(steps(null).episodes).toBe(false)
  expect(steps().episodes).toBe(false)
})
