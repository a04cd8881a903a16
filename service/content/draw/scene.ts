import type { ModelTable, StageSet } from './set'
import type { Camera } from './renderer'

export interface Scene {
  slug: string
  build(set: StageSet): { code: string; people: ModelTable[] }
  poster: Camera
  hero: Camera
  stills: Camera[]
  weather?: Weather
  /** True when the corners are not darkened. */
  bright?: true
}

export type Weather = 'rain' | 'snow' | 'dust' | 'petals'
