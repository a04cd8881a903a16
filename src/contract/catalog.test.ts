import { CatalogLatestVideoSchema } from './catalog'

const video = { id: 'v1', title: 'One', thumbnailUrl: '/v1.jpg', durationSeconds: 60, at: '2026-01-01' }

test("a work's latest video is refused if it has neither an episode number nor a `specialKind`", () => {
  expect(CatalogLatestVideoSchema.parse({ ...video, number: 1, specialKind: 'BEHIND' })).toEqual({
    ...video,
    number: 1,
  })
  expect(CatalogLatestVideoSchema.parse({ ...video, specialKind: 'BEHIND' })).toEqual({
    ...video,
    specialKind: 'BEHIND',
  })
  expect(CatalogLatestVideoSchema.safeParse(video).success).toBe(false)
})
