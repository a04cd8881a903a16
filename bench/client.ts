import { createApiClient } from '../src/client/http/createApiClient'
import { median, type Figure } from './figure'

const ROUNDS = 15
const CALLS = 500

const VIEWER = JSON.stringify({
  data: {
    id: 'mina',
    name: 'Mina',
    email: 'mina@vorda.example',
    emailVerified: true,
    role: 'USER',
    locale: 'en',
    image: null,
    creatorId: null,
  },
})

/** Responds immediately, so that only the client's own work is measured. */
const transport = async () => new Response(VIEWER)

async function milliseconds(call: () => Promise<unknown>): Promise<number> {
  const start = performance.now()
  for (let done = 0; done < CALLS; done++) await call()
  return (performance.now() - start) / CALLS
}

/** Measures how much time the API client adds to a request with its checks, headers and time limits. */
export async function client(): Promise<Figure[]> {
  const api = createApiClient({
    origin: 'https://api.vorda.example',
    fetch: transport,
    commerceProfile: '3',
    getHeaders: async () => ({ Cookie: 'vorda_locale=en' }),
  })
  const rounds: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const whole = await milliseconds(() => api('/api/me'))
    const bare = await milliseconds(async () => (await transport()).text())
    rounds.push(whole - bare)
  }
  return [{ name: 'small request, without its transport', value: median(rounds), unit: 'ms', limit: 1 }]
}
