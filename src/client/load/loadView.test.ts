import { ClientError } from '../http/ClientError'
import { loadView } from './loadView'

const idle = { data: undefined, error: null, isFetching: false, isPending: false, dataUpdatedAt: 1 }
const refused = (status: number) => new ClientError('REFUSED', 'No.', status)
const nothing = { data: null, error: null, status: null, loading: false }
const AGE = '/api/beta/adult-verification'

test.each([
  ['no path', null, true, idle, nothing],
  ['not ready', '/api/me', false, idle, { ...nothing, loading: true }],
  [
    'a first load',
    '/api/me',
    true,
    { ...idle, isFetching: true, isPending: true },
    { ...nothing, loading: true },
  ],
  ['null as the answer', '/api/me', true, { ...idle, data: null, isFetching: true }, nothing],
  [
    'a failure after an answer',
    '/api/me',
    true,
    { ...idle, data: 1, error: refused(503) },
    { data: 1, error: 'No.', status: 503, loading: false },
  ],
  [
    'a withdrawn page',
    '/api/me',
    true,
    { ...idle, data: 1, error: refused(404) },
    { data: null, error: 'No.', status: 404, loading: false },
  ],
  [
    "the page of a hotel's network, with a status of its own",
    '/api/me',
    true,
    { ...idle, data: 1, error: new ClientError('INVALID_RESPONSE', 'No.', 404) },
    { data: 1, error: 'No.', status: 0, loading: false },
  ],
  [
    'a withdrawn page, asked again',
    '/api/me',
    true,
    { ...idle, data: 1, error: refused(404), isFetching: true },
    nothing,
  ],
  [
    'an age asked again',
    AGE,
    true,
    { ...idle, data: 1, isFetching: true },
    { ...nothing, data: 1, loading: true },
  ],
])('%s', (_, path, ready, read, shown) => {
  const text = (error: unknown) => (error instanceof Error ? error.message : '')
  expect(loadView<unknown>(read, path, ready, false, text)).toEqual(shown)
})
