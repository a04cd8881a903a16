import { playbackFailure, type PlaybackFailure } from './playbackFailure'

const NOW = Date.parse('2026-05-01T12:00:00Z')

test.each<[unknown, boolean | null, string | null, PlaybackFailure]>([
  [{ code: 'EPISODE_NOT_FOUND' }, false, null, 'offline'],
  [{ code: 'EPISODE_NOT_FOUND', status: 400 }, null, '2026-05-01T11:00:00Z', 'deleted'],
  [{ status: 404 }, true, null, 'deleted'],
  ['Source error', null, '2026-05-01T12:00:00Z', 'expired'],
  ['Source error', null, '2026-05-01T12:00:01Z', 'generic'],
  ['Source error', null, 'tomorrow', 'generic'],
  ['Response code: 403', true, null, 'expired'],
  ['Response code: 4031', true, null, 'generic'],
  [new Error('Bad SIGNATURE'), true, null, 'expired'],
  [null, null, null, 'generic'],
])(
  '%p with online=%s and an address that expires at %s is reported as "%s"',
  (error, online, until, kind) => {
    expect(playbackFailure(error, online, until, NOW)).toBe(kind)
  },
)
