import { once } from 'node:events'
import http from 'node:http'
import type { AddressInfo } from 'node:net'
import { forwardTo } from './forwardTo'

const servers: http.Server[] = []
afterAll(() => servers.forEach(server => server.close().closeAllConnections()))

async function listen(handle: http.RequestListener) {
  const server = http.createServer(handle).listen(0, '127.0.0.1')
  servers.push(server)
  await once(server, 'listening')
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`
}

test('the page at http://localhost can store the session cookie of an https service and send it back', async () => {
  const received: http.IncomingHttpHeaders[] = []
  const service = await listen((request, response) => {
    received.push(request.headers)
    const attributes = 'Domain=.example.com; Path=/; HttpOnly; Secure; SameSite=None; Partitioned'
    response.writeHead(200, { 'set-cookie': `__Secure-session=1; ${attributes}` }).end()
  })
  const page = await listen(forwardTo(service))

  const { headers } = await fetch(page, { headers: { origin: page } })
  const [cookie = '', ...attributes] = headers.get('set-cookie')?.split('; ') ?? []
  expect(cookie).not.toMatch(/^__/)
  expect(attributes).toEqual(['Path=/', 'HttpOnly'])

  await fetch(page, { headers: { origin: 'https://other.example', cookie: `vorda_locale=en; ${cookie}` } })
  expect(received).toMatchObject([
    { origin: service },
    { origin: 'https://other.example', cookie: 'vorda_locale=en; __Secure-session=1' },
  ])
})
