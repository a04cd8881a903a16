import { ClientError } from '../http/ClientError'
import { loadView } from './loadView'

const idle = { data: undefined, error: null, isFetching: false, isPending: false, dataUpdatedAt: 1 }
const refused = (status: number) => new ClientError('REFUSED', 'No.', status)
const nothing = { data: null, error: null, status: null, loading: false }
const AGE = '/api/beta/adult-verification'

test.each([
  ['nothing when it requests no data', null, true, idle, nothing],
  ['that it is loading until the session is known', '/api/me', false, idle, { ...nothing, loading: true }],
  [
    'that it is loading the first time',
    '/api/me',
    true,
    { ...idle, isFetching: true, isPending: true },
    { ...nothing, loading: true },
  ],
  [
    'no loading state while it refetches data that is null',
    '/api/me',
    true,
    { ...idle, data: null, isFetching: true },
    nothing,
  ],
  [
    'the old data and the error when a refetch fails',
    '/api/me',
    true,
    { ...idle, data: 1, error: refused(503) },
    { data: 1, error: 'No.', status: 503, loading: false },
  ],
  [
    'no old data when the service says that it no longer exists',
    '/api/me',
    true,
    { ...idle, data: 1, error: refused(404) },
    { data: null, error: 'No.', status: 404, loading: false },
  ],
  [
    "the old data when a hotel's login page responds instead of the service",
    '/api/me',
    true,
    { ...idle, data: 1, error: new ClientError('INVALID_RESPONSE', 'No.', 404) },
    { data: 1, error: 'No.', status: 0, loading: false },
  ],
  [
    'neither data nor an error while deleted data is requested again',
    '/api/me',
    true,
    { ...idle, data: 1, error: refused(404), isFetching: true },
    nothing,
  ],
  [
    'that an age check is loading, even if it has old data',
    AGE,
    true,
    { ...idle, data: 1, isFetching: true },
    { ...nothing, data: 1, loading: true },
  ],
])('a screen shows %s', (_, path, ready, read, shown) => {
  const text = (error: unknown) => (error instanceof Error ? error.message : '')
  expect(loadView<unknown>(read, path, ready, false, text)).toEqual(shown)
})
