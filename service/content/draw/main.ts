import { existsSync } from 'node:fs'
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import path from 'node:path'
import { series } from '../catalog'
import { SCENES_PER_SERIES, sceneFile } from '../series/defineSeries'
import { portraitScenes } from '../shorts'
import { logoHtml, emblems } from './emblems'
import { pictureHtml } from './frame'
import { letteringOf } from './lettering'
import type { Scene } from './scene'
import { createStageSet } from './set'
import { afterBell } from './sets/afterBell'
import { lanternRow } from './sets/lanternRow'
import { moonwell } from './sets/moonwell'
import { ninthFloor } from './sets/ninthFloor'
import { oddSocks } from './sets/oddSocks'
import { saltAndIron } from './sets/saltAndIron'
import { staticHour } from './sets/staticHour'
import { twoUmbrellas } from './sets/twoUmbrellas'
import { openRenderer, type Camera, type Renderer } from './renderer'

const MEDIA = path.join(__dirname, '../media')

const scenesByChannel: Record<string, Scene[]> = {
  'lantern-row': lanternRow,
  'ninth-floor': ninthFloor,
  'salt-and-iron': saltAndIron,
  moonwell,
  'odd-socks': oddSocks,
  'after-bell': afterBell,
  'static-hour': staticHour,
  'two-umbrellas': twoUmbrellas,
}

const banners: Record<string, [slug: string, camera: Camera]> = {
  'lantern-row': ['the-last-ferry-waits', { from: [-3.4, 0.9, 2.4], to: [-0.6, 1.7, -7], zoom: 3.4 }],
  'ninth-floor': ['the-night-audit', { from: [-1.9, 1.5, 2], to: [0.4, 1.2, -3], zoom: 2.6 }],
  'salt-and-iron': ['cold-harbour', { from: [-0.4, 1.1, 4], to: [0.1, 1.5, -3], zoom: 3.6 }],
  moonwell: ['the-fox-keeps-the-inn', { from: [-1, 1.5, 3], to: [0.2, 1.7, -5], zoom: 3.4 }],
  'odd-socks': ['the-lease-says-cats', { from: [0.2, 1.4, 2.4], to: [0, 1.42, -2], zoom: 3.6 }],
  'after-bell': ['last-place-relay', { from: [4.6, 1.2, 5.6], to: [-0.4, 1, -0.6], zoom: 4 }],
  'static-hour': ['light-delay', { from: [-1.4, 1, 2.4], to: [0.6, 1.3, -4], zoom: 3.4 }],
  'two-umbrellas': ['second-pour', { from: [0.2, 1.5, 2.8], to: [0, 1.5, -0.6], zoom: 4 }],
}

interface PictureJob {
  file: string
  scene: Scene
  camera: Camera
  width: number
  height: number
  /** Pixels in the file per CSS pixel. */
  scale?: number
  quality: number
  over?: string
}

async function save(file: string, picture: Buffer) {
  const target = path.join(MEDIA, file)
  await mkdir(path.dirname(target), { recursive: true })
  await writeFile(target, picture)
  console.log(file, `${Math.round(picture.length / 1024)} kB`)
}

async function drawPicture(
  renderer: Renderer,
  { file, scene, camera, width, height, scale = 1, quality, over }: PictureJob,
) {
  const size = { width: width * scale, height: height * scale }
  const photo = await renderer.photograph({
    set: scene.build(createStageSet()),
    camera,
    ...size,
    samples: camera.aperture ? 10 : 6,
  })
  const { weather, bright } = scene
  const page = pictureHtml({ photo, width, height, scale, weather, bright, over })
  await save(file, await renderer.print(page, size.width, size.height, quality))
}

function pictureJobsOf(scene: Scene): PictureJob[] {
  const { slug } = scene
  const stills = scene.stills.map((camera, index) => ({
    file: sceneFile(slug, index),
    scene,
    camera,
    width: 320,
    height: 180,
    quality: 86,
  }))
  if (stills.length !== SCENES_PER_SERIES) throw new Error(`${slug} has ${stills.length} stills.`)
  const upright = portraitScenes
    .filter(short => short.series === slug)
    .map(({ scene: index, file }) => {
      const camera = scene.stills[index] ?? scene.poster
      return {
        file,
        scene,
        camera: { ...camera, zoom: (camera.zoom ?? 1.6) * 0.82 },
        width: 270,
        height: 480,
        quality: 76,
      }
    })
  const poster = { file: `series/${slug}/poster.webp`, scene, camera: scene.poster, width: 480, height: 720 }
  const hero = { file: `series/${slug}/hero.webp`, scene, camera: scene.hero, width: 960, height: 540 }
  return [
    { ...poster, scale: 1.25, quality: 90, over: letteringOf(slug) },
    { ...hero, quality: 87 },
    ...stills,
    ...upright,
  ]
}

/** Returns an HTML page that shows the poster, blurred so much that only its colours can be recognized. */
async function blurredPage(poster: string) {
  const picture = (await readFile(path.join(MEDIA, poster))).toString('base64')
  const look = 'display: block; width: 100vw; height: 100vh; filter: blur(20px); transform: scale(1.35)'
  return `<body style="margin: 0; overflow: hidden"><img style="${look}" src="data:image/webp;base64,${picture}">`
}

/**
 * Draws the pictures that are missing. Arguments select pictures to draw again, by a part of their path, such
 * as "poster" or "the-fox".
 */
async function main() {
  const filters = process.argv.slice(2)
  const isDue = (file: string) =>
    filters.length ? filters.some(name => file.includes(name)) : !existsSync(path.join(MEDIA, file))
  const scenes = Object.values(scenesByChannel).flat()
  const jobs = scenes.flatMap(pictureJobsOf)
  for (const [channel, [slug, camera]] of Object.entries(banners)) {
    const scene = scenes.find(one => one.slug === slug)
    if (!scene) throw new Error(`There is no set ${slug}.`)
    jobs.push({
      file: `channels/${channel}-banner.webp`,
      scene,
      camera,
      width: 1080,
      height: 420,
      quality: 86,
    })
  }
  const dueJobs = jobs.filter(({ file }) => isDue(file))
  // Three browsers draw at the same time, because a single one doesn't use the whole processor.
  const renderers = await Promise.all([openRenderer(), openRenderer(), openRenderer()])
  await Promise.all(
    renderers.map(async renderer => {
      for (let job = dueJobs.shift(); job; job = dueJobs.shift()) await drawPicture(renderer, job)
    }),
  )
  const [renderer] = renderers
  for (const [channel, emblem] of Object.entries(emblems)) {
    const file = `channels/${channel}.webp`
    if (renderer && isDue(file)) await save(file, await renderer.print(logoHtml(emblem, 240), 240, 240, 86))
  }
  for (const { poster, blurredPoster } of series) {
    if (renderer && blurredPoster && isDue(blurredPoster)) {
      await save(blurredPoster, await renderer.print(await blurredPage(poster), 240, 360, 98))
    }
  }
  await Promise.all(renderers.map(one => one.close()))
}

void main()
