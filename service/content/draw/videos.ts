import { execFile, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { promisify } from 'node:util'
import type { VideoName } from '../types'
import { videos } from '../videos'
import { videoPlans, type VideoPlan } from './videoPlans'
import { pictureHtml } from './frame'
import { createShotRenderer } from './screen'
import { createStageSet } from './set'
import { createMixer } from './sound'
import { openRenderer, type Renderer } from './renderer'
import { subtitlesOf } from './subtitles'

const MEDIA = path.join(__dirname, '../media')
const FRAMES_PER_SECOND = 24
const ffmpeg = (...options: string[]) => promisify(execFile)('ffmpeg', ['-v', 'error', '-y', ...options])

/** Draws all frames of a video and passes them to the encoder. */
async function drawFrames(
  renderer: Renderer,
  film: VideoPlan,
  size: { width: number; height: number },
  target: string,
) {
  const encoder = spawn(
    'ffmpeg',
    `-v error -y -f image2pipe -framerate ${FRAMES_PER_SECOND} -c:v mjpeg -i - -c:v libx264 -preset fast -crf 12 -pix_fmt yuv420p`
      .split(' ')
      .concat(target),
    { stdio: ['pipe', 'inherit', 'inherit'] },
  )
  const ended = once(encoder, 'close')
  let shotStart = 0
  for (const { camera, seconds, ...move } of film.shots) {
    const set = film.scene.build(createStageSet())
    const raw = await renderer.photograph({ set, camera, ...size, samples: camera.aperture ? 10 : 6 })
    const depth = await renderer.photograph({ set, camera, ...size, samples: 0 })
    const framed = await renderer.print(
      pictureHtml({ photo: raw, ...size, bright: film.scene.bright, grain: 0 }),
      size.width,
      size.height,
      96,
    )
    const photo = `data:image/webp;base64,${framed.toString('base64')}`
    await renderer.withPage(async page => {
      const shotRenderer = await page.evaluateHandle(createShotRenderer, { photo, depth, ...size, ...move })
      const count = Math.round(seconds * FRAMES_PER_SECOND)
      for (let index = 0; index < count; index++) {
        const frame = await shotRenderer.evaluate(
          (open, [part = 0, now = 0]) => open.frame(part, now),
          [index / count, shotStart + index / FRAMES_PER_SECOND],
        )
        if (!encoder.stdin.write(Buffer.from(frame, 'base64'))) await once(encoder.stdin, 'drain')
      }
    })
    shotStart += seconds
  }
  encoder.stdin.end()
  const [code] = await ended
  if (code !== 0) throw new Error(`The encoder ended with ${code}.`)
}

/** Writes the video as one MP4 file, and as an HLS stream with all renditions. */
async function encode(name: VideoName, film: VideoPlan, picture: string, sound: string) {
  const { width, height } = videos[name]
  const audio = (rate: number) => `-map 0:v -map 1:a -c:a aac -b:a ${rate}k -ar 44100 -ac 2`.split(' ')
  const video = (scale: number, crf: number, rate: number) =>
    `-vf scale=${Math.round((width * scale) / 2) * 2}:${Math.round((height * scale) / 2) * 2} -c:v libx264 -profile:v main -level 3.1 -preset veryslow -crf ${crf} -maxrate ${rate}k -bufsize ${rate * 2}k -g ${FRAMES_PER_SECOND * 4} -keyint_min ${FRAMES_PER_SECOND * 4} -sc_threshold 0 -pix_fmt yuv420p`.split(
      ' ',
    )
  const sources = ['-i', picture, '-i', sound]
  await ffmpeg(
    ...sources,
    ...video(1, film.crf, 900),
    ...audio(56),
    '-movflags',
    '+faststart',
    path.join(MEDIA, videos[name].mp4),
  )

  const folder = path.join(MEDIA, path.dirname(videos[name].hls))
  await rm(folder, { recursive: true, force: true })
  await mkdir(folder, { recursive: true })
  const renditions = film.renditions.map(({ label, scale, rate }) => ({
    label,
    rate,
    width: Math.round((width * scale) / 2) * 2,
    height: Math.round((height * scale) / 2) * 2,
    scale,
  }))
  for (const { label, scale, rate } of renditions) {
    const cut =
      '-f hls -hls_time 4 -hls_playlist_type vod -hls_segment_type fmp4 -hls_flags single_file'.split(' ')
    const files = [
      '-hls_segment_filename',
      path.join(folder, `${label}.mp4`),
      path.join(folder, `${label}.m3u8`),
    ]
    await ffmpeg(...sources, ...video(scale, film.crf + 2, rate), ...audio(48), ...cut, ...files)
  }
  const lines = renditions.map(
    ({ label, rate, ...size }) =>
      `#EXT-X-STREAM-INF:BANDWIDTH=${(rate + 60) * 1000},RESOLUTION=${size.width}x${size.height},CODECS="avc1.4d401f,mp4a.40.2",FRAME-RATE=${FRAMES_PER_SECOND}.000\n${label}.m3u8`,
  )
  await writeFile(path.join(MEDIA, videos[name].hls), `#EXTM3U\n#EXT-X-VERSION:7\n${lines.join('\n')}\n`)
}

/** Makes all videos, or those named on the command line. */
async function main() {
  const requestedNames = process.argv.slice(2)
  const renderer = await openRenderer()
  const workFolder = await mkdtemp(path.join(tmpdir(), 'films-'))
  await mkdir(path.join(MEDIA, 'videos'), { recursive: true })
  for (const name of Object.keys(videoPlans) as VideoName[]) {
    if (requestedNames.length && !requestedNames.includes(name)) continue
    const film = videoPlans[name]
    const { durationSeconds, width, height, subtitles } = videos[name]
    const [picture, sound] = [path.join(workFolder, `${name}.mkv`), path.join(workFolder, `${name}.wav`)]
    const mixer = createMixer(durationSeconds)
    film.addSound(mixer)
    await writeFile(sound, mixer.write(film.echo))
    await drawFrames(renderer, film, { width, height }, picture)
    await encode(name, film, picture, sound)
    for (const language of subtitles)
      await writeFile(path.join(MEDIA, `videos/${name}.${language}.vtt`), subtitlesOf(name, language))
    console.log(name)
  }
  await rm(workFolder, { recursive: true })
  await renderer.close()
}

void main()
