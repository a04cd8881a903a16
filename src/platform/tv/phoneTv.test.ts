import { DeviceEventEmitter } from 'react-native'
import { nativeCast } from './fixtures/nativeCast'
import { tv, type TvSession } from './index'

const report = (event: string, state: unknown) => DeviceEventEmitter.emit(`GoogleCast:${event}`, state)

test('reports whether a TV is near, now and at each change', async () => {
  const reports: boolean[] = []
  const unsubscribe = tv?.watchTvs(near => reports.push(near))
  await Promise.resolve()
  report('CastStateChanged', 'notConnected')
  report('CastStateChanged', 'connected')
  unsubscribe?.()
  report('CastStateChanged', 'noDevicesAvailable')
  expect(reports).toEqual([false, true, true])
})

test('plays an episode with its subtitles on the TV that the viewer connects, and stops it at the end', async () => {
  const sessions: TvSession[] = []
  tv?.sessions.onSessionStarted(session => sessions.push(session))
  report('SessionStarted', { session: { id: 's1' } })
  const [session] = sessions
  expect(await session?.deviceName()).toBe('Living room')
  const media = {
    contentId: 'e1',
    contentUrl: 'https://vorda.example/e1.m3u8',
    contentType: 'application/x-mpegurl',
    streamType: 'buffered',
    metadata: { type: 'tvShow', title: 'Ferry' },
    mediaTracks: [],
  } as const
  await session?.client.loadMedia({
    mediaInfo: { ...media, hlsSegmentFormat: 'fmp4', hlsVideoSegmentFormat: 'fmp4' },
    startTime: 30,
    autoplay: true,
  })
  expect(nativeCast.loadMedia).toHaveBeenCalledWith({
    mediaInfo: { ...media, hlsSegmentFormat: 'FMP4', hlsVideoSegmentFormat: 'FMP4' },
    startTime: 30,
    autoplay: true,
  })
  await tv?.endSession()
  expect(nativeCast.endCurrentSession).toHaveBeenCalledWith(true)
})

test('finds a TV that still plays, controls it, and reports when it connects again or is disconnected', async () => {
  const session = await tv?.sessions.getCurrentCastSession()
  expect(session?.id).toBe('s1')
  await session?.client.pause()
  expect(nativeCast.pause).toHaveBeenCalledTimes(1)
  await session?.client.play()
  expect(nativeCast.play).toHaveBeenCalledTimes(1)
  await session?.client.setActiveTrackIds([2])
  expect(nativeCast.setActiveTrackIds).toHaveBeenCalledWith([2])
  await session?.client.seek({ position: -10, relative: true })
  expect(nativeCast.seek).toHaveBeenCalledWith({ position: -10, relative: true })

  const reports: string[] = []
  tv?.sessions.onSessionResumed(({ id }) => reports.push(id))
  tv?.sessions.onSessionEnded(() => reports.push('ended'))
  report('SessionResumed', { session: { id: 's1' } })
  report('SessionEnded', { session: { id: 's1' } })
  expect(reports).toEqual(['s1', 'ended'])
})
