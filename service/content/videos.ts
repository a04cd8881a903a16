import type { VideoFile, VideoName } from './types'

/** The videos that all episodes and shorts play. `draw/videos.ts` makes them. */
export const videos: Record<VideoName, VideoFile> = {
  harbour: {
    mp4: 'videos/harbour.mp4',
    hls: 'videos/harbour/master.m3u8',
    durationSeconds: 36,
    width: 540,
    height: 960,
    subtitles: ['en', 'ko', 'es'],
  },
  palace: {
    mp4: 'videos/palace.mp4',
    hls: 'videos/palace/master.m3u8',
    durationSeconds: 34,
    width: 540,
    height: 960,
    subtitles: ['en', 'ko', 'es'],
  },
  office: {
    mp4: 'videos/office.mp4',
    hls: 'videos/office/master.m3u8',
    durationSeconds: 32,
    width: 540,
    height: 960,
    subtitles: ['en', 'ko', 'es'],
  },
  classroom: {
    mp4: 'videos/classroom.mp4',
    hls: 'videos/classroom/master.m3u8',
    durationSeconds: 30,
    width: 540,
    height: 960,
    subtitles: [],
  },
  snow: {
    mp4: 'videos/snow.mp4',
    hls: 'videos/snow/master.m3u8',
    durationSeconds: 42,
    width: 960,
    height: 540,
    subtitles: ['en', 'ko', 'es'],
  },
}

export const videoFileOf = (video: VideoName | VideoFile): VideoFile =>
  typeof video === 'string' ? videos[video] : video
