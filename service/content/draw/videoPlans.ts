import type { VideoName } from '../types'
import type { Scene } from './scene'
import type { CameraMove } from './screen'
import { afterBell } from './sets/afterBell'
import { lanternRow } from './sets/lanternRow'
import { moonwell } from './sets/moonwell'
import { ninthFloor } from './sets/ninthFloor'
import { saltAndIron } from './sets/saltAndIron'
import type { Mixer } from './sound'
import type { Camera } from './renderer'

export interface VideoPlan {
  scene: Scene
  shots: (CameraMove & { camera: Camera; seconds: number })[]
  addSound(mixer: Mixer): void
  /** Strength of the echo that is added to the sound. */
  echo: number
  /** Constant rate factor of the encoder: lower values give better quality and larger files. */
  crf: number
  renditions: { label: string; scale: number; rate: number }[]
}

function sceneOf(scenes: Scene[], slug: string) {
  const scene = scenes.find(one => one.slug === slug)
  if (!scene) throw new Error(`There is no set ${slug}.`)
  return scene
}

const LOW = { label: 'low', scale: 2 / 3, rate: 200 }

export const videoPlans: Record<VideoName, VideoPlan> = {
  harbour: {
    scene: sceneOf(lanternRow, 'the-last-ferry-waits'),
    shots: [
      {
        camera: { from: [0.5, 2.2, -3.2], to: [0.66, 2.9, -5.4], zoom: 1.7 },
        seconds: 6,
        glide: [0.05, 0.02],
        zoom: [1.1, 1.06],
        weather: 'rain',
      },
      {
        camera: { from: [-0.2, 1.9, 7], to: [-0.4, 1.7, -8], zoom: 1.6 },
        seconds: 6,
        glide: [0.02, 0.07],
        zoom: [1.08, 1.16],
        weather: 'rain',
      },
      {
        camera: { from: [-3.6, 0.1, -9], to: [-3.9, 1.7, -24], zoom: 2 },
        seconds: 6,
        glide: [-0.06, 0],
        zoom: [1.12, 1.08],
        weather: 'rain',
      },
      {
        camera: { from: [0.9, 1.5, -2], to: [0.05, 1.35, -4.6], zoom: 1.6 },
        seconds: 6,
        glide: [-0.07, 0],
        zoom: [1.1, 1.14],
        weather: 'rain',
      },
      {
        camera: { from: [2.6, 0.3, -1.4], to: [-0.6, 1.7, -6], zoom: 1.3 },
        seconds: 6,
        glide: [0.06, 0.02],
        zoom: [1.12, 1.08],
        weather: 'rain',
      },
      {
        camera: { from: [-0.25, 1.15, 0.4], to: [-0.1, 1.6, -4.3], zoom: 1.7 },
        seconds: 6,
        glide: [0.02, 0.05],
        zoom: [1.06, 1.2],
        weather: 'rain',
      },
    ],
    addSound(mixer) {
      mixer.air(0.13, 2600, 3400, 9)
      mixer.air(0.9, 180, 420, 7)
      mixer.pad(0, 13, [45, 52, 60], 0.035)
      mixer.pad(11, 25, [41, 53, 57], 0.035)
      mixer.pad(23, 36, [48, 55, 64], 0.035)
      const tune: [number, number][] = [
        [1.5, 76],
        [3, 72],
        [4.5, 71],
        [6.2, 69],
        [9.2, 72],
        [10.7, 76],
        [12.4, 77],
        [15, 76],
        [16.6, 72],
        [18.4, 69],
        [20.8, 65],
        [22.6, 69],
        [24.4, 72],
        [26, 79],
        [27.6, 76],
        [29.4, 74],
        [31, 72],
        [33, 67],
      ]
      for (const [at, note] of tune) mixer.bell(at, note - 12, 0.16, { fade: 2, pan: Math.sin(note) * 0.4 })
      for (const at of [1.5, 6.2, 12.4, 18.4, 24.4, 31])
        mixer.bell(at, at < 12 ? 45 : at < 24 ? 41 : 48, 0.2, { fade: 3 })
      mixer.pad(24.2, 27.4, [33, 34.1], 0.13)
    },
    echo: 0.36,
    crf: 33,
    renditions: [LOW, { label: 'high', scale: 1, rate: 460 }],
  },
  palace: {
    scene: sceneOf(moonwell, 'the-queens-taster'),
    shots: [
      {
        camera: { from: [0, 1.3, 3.6], to: [0, 1.5, -1.5], zoom: 1.7 },
        seconds: 6,
        glide: [0, 0.05],
        zoom: [1.06, 1.16],
        weather: 'dust',
      },
      {
        camera: { from: [0.25, 0.9, 0.9], to: [0.2, 0.5, -0.6], zoom: 1.5 },
        seconds: 5.6,
        glide: [0.08, 0],
        zoom: [1.1, 1.1],
        weather: 'dust',
      },
      {
        camera: { from: [0.5, 1.1, 0.6], to: [0.02, 1, -1.4], zoom: 1.6 },
        seconds: 5.6,
        glide: [-0.06, 0.01],
        zoom: [1.1, 1.14],
        weather: 'dust',
      },
      {
        camera: { from: [-1.6, 1.5, 0.7], to: [0.1, 1, -1.6], zoom: 1.3 },
        seconds: 5.8,
        glide: [0.07, 0],
        zoom: [1.1, 1.08],
        weather: 'dust',
      },
      {
        camera: { from: [0.1, 2.9, 0.5], to: [0.05, 0.3, -0.9], zoom: 1.3 },
        seconds: 5.4,
        glide: [0.02, 0.05],
        zoom: [1.08, 1.14],
        flicker: 0.12,
      },
      {
        camera: { from: [0, 1.05, 0.7], to: [0, 1.15, -1.4], zoom: 1.8 },
        seconds: 5.6,
        glide: [0, 0.03],
        zoom: [1.06, 1.24],
        flicker: 0.16,
      },
    ],
    addSound(mixer) {
      mixer.air(0.35, 240, 480, 11)
      mixer.pad(0, 18, [38, 45], 0.03)
      mixer.pad(16, 34, [36, 43], 0.035)
      const tune: [number, number][] = [
        [0.8, 62],
        [1.6, 65],
        [2.4, 67],
        [3.8, 69],
        [4.1, 67],
        [6.4, 74],
        [7.2, 72],
        [7.5, 69],
        [9, 67],
        [10.8, 65],
        [12.2, 62],
        [12.5, 65],
        [14.4, 67],
        [15.8, 60],
        [18, 62],
        [18.3, 62],
        [18.6, 62],
        [20.6, 69],
        [21.4, 72],
        [22.6, 74],
        [24, 77],
        [24.3, 74],
        [25.8, 72],
        [27.2, 69],
        [28.8, 62],
        [30.4, 50],
      ]
      for (const [at, note] of tune)
        mixer.pluck(at, note - 5, 0.5, { pan: Math.sin(note * 2) * 0.35, soft: 0.45, ring: 0.997 })
      for (const at of [6.1, 11.7, 17.3, 23.1, 26, 27.4, 28.4, 29.2, 29.9, 30.5])
        mixer.thump(at, at > 25 ? 0.5 : 0.34, 120)
    },
    echo: 0.34,
    crf: 31,
    renditions: [LOW],
  },
  office: {
    scene: sceneOf(ninthFloor, 'the-night-audit'),
    shots: [
      {
        camera: { from: [0.25, 1.45, 3.4], to: [0.28, 1.4, -2], zoom: 1.2 },
        seconds: 6,
        glide: [0, 0.03],
        zoom: [1.05, 1.18],
        flicker: 0.3,
      },
      {
        camera: { from: [-1.6, 1.5, 2], to: [0.2, 1.1, -2], zoom: 1.3 },
        seconds: 6,
        glide: [0.08, 0],
        zoom: [1.1, 1.08],
      },
      {
        camera: { from: [0.8, 1.12, 0.2], to: [0.42, 0.88, -0.9], zoom: 1.3 },
        seconds: 6.5,
        glide: [-0.05, 0],
        zoom: [1.08, 1.14],
        weather: 'dust',
      },
      {
        camera: { from: [0.25, 1.3, -8], to: [0.25, 1.05, -1], zoom: 1.5 },
        seconds: 6.5,
        glide: [0.03, 0.04],
        zoom: [1.08, 1.14],
        flicker: 0.35,
      },
      {
        camera: { from: [0.2, 2.4, 1.2], to: [0.24, 0.8, -1], zoom: 1.3 },
        seconds: 7,
        glide: [0, 0.05],
        zoom: [1.06, 1.3],
        flicker: 0.5,
      },
    ],
    addSound(mixer) {
      mixer.air(0.5, 110, 160, 13)
      mixer.pad(0, 32, [35, 35.3, 47], 0.045)
      mixer.pad(12, 32, [54, 60], 0.014)
      for (let at = 0.5; at < 31; at += 1) mixer.tick(at, 0.1, at % 2 ? 0.5 : -0.5)
      for (const at of [1, 1.14]) mixer.bell(at, 93, 0.13, { fade: 0.12, partials: [1] })
      for (const [at, note] of [
        [6, 71],
        [8.5, 66],
        [12.5, 72],
        [15, 66],
        [19, 71],
        [21.5, 65],
        [25, 73],
        [27.5, 66],
      ] as const)
        mixer.bell(at, note, 0.09, { fade: 2.8, pan: 0.3, partials: [1, 2.76, 5.4] })
      for (const at of [18.5, 19.4, 25, 25.9, 26.8, 27.7, 28.6, 29.5]) mixer.thump(at, 0.5)
    },
    echo: 0.3,
    crf: 31,
    renditions: [LOW],
  },
  classroom: {
    scene: sceneOf(afterBell, 'window-seat-row-nine'),
    shots: [
      {
        camera: { from: [0.2, 1.65, 2.8], to: [-1.1, 1.4, -1.8], zoom: 1.4 },
        seconds: 6,
        glide: [0.06, 0],
        zoom: [1.08, 1.12],
        weather: 'dust',
      },
      {
        camera: { from: [-0.5, 1.35, 1.4], to: [-1.5, 0.95, 0.1], zoom: 1.4 },
        seconds: 6,
        glide: [-0.06, 0],
        zoom: [1.1, 1.12],
        weather: 'dust',
      },
      {
        camera: { from: [-1.25, 1.35, 0.95], to: [-1.5, 0.72, -0.05], zoom: 1.2 },
        seconds: 6,
        glide: [0.03, 0.05],
        zoom: [1.08, 1.16],
        weather: 'dust',
      },
      {
        camera: { from: [0.9, 0.6, 1.4], to: [-1.4, 0.95, -0.8], zoom: 1.3 },
        seconds: 6,
        glide: [0.08, 0],
        zoom: [1.12, 1.08],
        weather: 'dust',
      },
      {
        camera: { from: [-0.6, 1.45, -3], to: [-1.6, 1.1, 0.3], zoom: 1.6 },
        seconds: 6,
        glide: [0.02, 0.03],
        zoom: [1.06, 1.18],
        weather: 'dust',
      },
    ],
    addSound(mixer) {
      mixer.air(0.02, 5200, 6400, 1.3)
      mixer.air(0.4, 300, 500, 9)
      mixer.pad(0, 15, [53, 57, 60], 0.02)
      mixer.pad(14, 30, [50, 57, 62], 0.02)
      const chords = [
        [53, 60, 65, 69],
        [52, 60, 64, 67],
        [50, 57, 62, 65],
        [48, 55, 60, 64],
        [46, 53, 58, 62],
        [48, 55, 60, 64],
        [53, 60, 65, 69],
      ]
      chords.forEach((chord, bar) => {
        for (let beat = 0; beat < 8; beat++) {
          const note = chord[[0, 2, 1, 3, 2, 3, 1, 2][beat] ?? 0] ?? 60
          mixer.pluck(0.6 + bar * 4 + beat * 0.5, note, beat ? 0.28 : 0.42, {
            soft: 0.6,
            pan: beat % 2 ? 0.3 : -0.2,
            ring: 0.994,
          })
        }
      })
      for (const [at, note] of [
        [2.6, 81],
        [4.6, 84],
        [6.6, 79],
        [10.6, 77],
        [12.6, 81],
        [14.6, 76],
        [18.6, 74],
        [20.6, 77],
        [22.6, 79],
        [25.6, 81],
      ] as const)
        mixer.bell(at, note, 0.08, { fade: 1.4, pan: 0.2 })
    },
    echo: 0.2,
    crf: 31,
    renditions: [LOW],
  },
  snow: {
    scene: sceneOf(saltAndIron, 'no-witness-but-snow'),
    shots: [
      {
        camera: { from: [-6, 3, 5], to: [0, 2, -10], zoom: 1.9 },
        seconds: 7,
        glide: [0.06, 0.02],
        zoom: [1.08, 1.12],
        weather: 'snow',
      },
      {
        camera: { from: [0.2, 1, 5], to: [0, 0.3, 0], zoom: 1.5 },
        seconds: 7,
        glide: [0.01, 0.08],
        zoom: [1.08, 1.14],
        weather: 'snow',
      },
      {
        camera: { from: [-2.5, 1.6, 3.5], to: [0.4, 1.6, -10], zoom: 1.7 },
        seconds: 7,
        glide: [0.07, 0],
        zoom: [1.1, 1.08],
        weather: 'snow',
      },
      {
        camera: { from: [0, 8, 8], to: [0, 0, -5], zoom: 1.7 },
        seconds: 7,
        glide: [0.03, 0.04],
        zoom: [1.08, 1.12],
        weather: 'snow',
      },
      {
        camera: { from: [2, 1.3, -6], to: [0.5, 1.1, -8.8], zoom: 1.6 },
        seconds: 7,
        glide: [-0.06, 0],
        zoom: [1.1, 1.12],
        weather: 'snow',
        flicker: 0.2,
      },
      {
        camera: { from: [0.3, 1.5, 1], to: [0.1, 1.5, -9], zoom: 1.8 },
        seconds: 7,
        glide: [0, 0.03],
        zoom: [1.06, 1.24],
        weather: 'snow',
        flicker: 0.7,
      },
    ],
    addSound(mixer) {
      mixer.air(0.9, 260, 900, 8)
      mixer.air(0.16, 900, 2200, 5.3)
      mixer.pad(0, 22, [33, 40], 0.05)
      mixer.pad(20, 42, [32, 39, 44], 0.05)
      for (const [at, note] of [
        [2, 69],
        [5, 76],
        [8, 75],
        [13, 69],
        [16, 72],
        [19, 71],
        [23, 68],
        [27, 75],
        [30, 74],
        [35, 68],
        [37, 67],
      ] as const)
        mixer.bell(at, note, 0.11, { fade: 3.4, pan: Math.sin(at) * 0.5 })
      for (const at of [28, 29.4, 30.8, 32.2, 33.4, 34.4, 35.2, 35.9, 36.5]) mixer.thump(at, 0.4)
    },
    echo: 0.38,
    crf: 33,
    renditions: [LOW],
  },
}
