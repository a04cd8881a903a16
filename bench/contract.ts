import { compileFunction } from 'node:vm'
import { buildSync } from 'esbuild'
import { CatalogSchema, type Catalog, type CatalogWorkCard } from '../src/contract/catalog'
import { endpoints } from '../src/contract/endpoints'
import { findEndpoint } from '../src/contract/findEndpoint'
import { median, type Figure } from './figure'

const ROUNDS = 21

const card = (n: number): CatalogWorkCard => {
  const episode = {
    id: `e${n}`,
    number: n,
    title: 'The letter',
    thumbnailUrl: '/e.jpg',
    durationSeconds: 90,
    at: '',
  }
  return {
    sourceLanguage: 'ko',
    dataMode: 'LIVE',
    id: `w${n}`,
    slug: `work-${n}`,
    title: 'Midnight ferry',
    synopsis: 'Two rivals miss the last boat home.',
    kind: 'SERIES',
    year: 2026,
    rating: '15',
    genres: ['Romance', 'Drama'],
    heroUrl: '/hero.jpg',
    posterUrl: '/poster.jpg',
    episodeCount: 40,
    releaseSurface: 'VORDA_HOSTED',
    saved: false,
    progressPercent: null,
    tags: ['a', 'b', 'c'],
    channel: { id: 'c', slug: 'channel', name: 'Channel', imageUrl: null },
    latestEpisode: episode,
    latestVideo: episode,
  }
}

const works = Array.from({ length: 60 }, (_, n) => card(n))
const catalog: Catalog = {
  featured: null,
  rails: [],
  works,
  query: '',
  genres: ['Romance', 'Drama'],
  total: works.length,
  nextOffset: null,
}

function milliseconds(work: () => unknown): number {
  const start = performance.now()
  work()
  return performance.now() - start
}

const middle = (measure: () => number) => median(Array.from({ length: ROUNDS }, measure))

/**
 * Bundles the modules of `src/contract` and compiles them before the clock starts, because on a phone they
 * are already compiled.
 */
function registryLoader() {
  const { outputFiles } = buildSync({
    entryPoints: ['src/contract/endpoints.ts'],
    bundle: true,
    write: false,
    platform: 'node',
    packages: 'external',
  })
  const script = outputFiles.map(file => file.text).join()
  return () => {
    const load = compileFunction(script, ['require', 'module'])
    return milliseconds(() => load(require, {}))
  }
}

export async function contract(): Promise<Figure[]> {
  const calls = endpoints.map(({ method, path }) => [method, path.replace(/:\w+/g, '6f1c2a34')] as const)
  const findAll = () => calls.every(([method, path]) => findEndpoint(method, path))
  const check = () => {
    if (!CatalogSchema.safeParse(catalog).success)
      throw new Error('The sample catalog does not match the contract')
  }
  check()
  return [
    { name: 'load the contract', value: middle(registryLoader()), unit: 'ms', limit: 15 },
    {
      name: 'find an operation',
      value: (middle(() => milliseconds(findAll)) * 1000) / calls.length,
      unit: 'µs',
      limit: 5,
    },
    { name: 'check a catalog of 60 series', value: middle(() => milliseconds(check)), unit: 'ms', limit: 5 },
  ]
}
