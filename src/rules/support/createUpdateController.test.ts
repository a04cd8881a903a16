import { createUpdateController, type UpdateAdapter } from './createUpdateController'

function controllerWith(adapter: Partial<UpdateAdapter> = {}) {
  const calls: string[] = []
  const controller = createUpdateController({
    enabled: true,
    check: async () => Boolean(calls.push('check')),
    download: async () => 'new',
    reload: async () => void calls.push('reload'),
    loadDismissed: async () => null,
    saveDismissed: async id => void calls.push(`save ${id}`),
    ...adapter,
  })
  const seen: string[] = []
  controller.subscribe(() => seen.push(controller.get().status))
  return { controller, calls, seen }
}

const fail = async () => {
  throw new Error('offline')
}

test('a check downloads the update that it finds, and later checks send no request', async () => {
  const { controller, calls, seen } = controllerWith()
  await Promise.all([controller.check(), controller.check()])
  await controller.check()
  expect(seen.slice(0, 3)).toEqual(['checking', 'downloading', 'ready'])
  expect(controller.get()).toMatchObject({ status: 'ready', pending: 'new' })
  expect(calls).toEqual(['check'])
})

test.each<[string, Partial<UpdateAdapter>, string]>([
  ['reports the latest version when no update is offered', { check: async () => false }, 'latest'],
  [
    'reports the latest version when the download brings nothing new',
    { download: async () => null },
    'latest',
  ],
  ['reports an error when the service cannot be reached', { check: fail }, 'error'],
  ['reports an error when the download fails', { download: fail }, 'error'],
])('a check %s', async (_, adapter, status) => {
  const { controller } = controllerWith(adapter)
  await controller.check()
  expect(controller.get()).toMatchObject({ status, pending: null })
})

test('an update that the device downloads by itself is ready, even if a check fails meanwhile', async () => {
  const { controller } = controllerWith({ check: fail })
  const checked = controller.check()
  controller.ready('own')
  await checked
  expect(controller.get()).toMatchObject({ status: 'ready', pending: 'own' })
})

test('when the device reports the same update twice, the listeners are called only once', () => {
  const { controller, seen } = controllerWith()
  controller.ready('a')
  controller.ready('a')
  expect(seen).toEqual(['ready'])
})

test('a stored dismissal that loads late does not replace a newer one', async () => {
  const { controller, calls } = controllerWith({ loadDismissed: async () => 'old' })
  controller.ready('new')
  const read = controller.hydrate()
  controller.dismiss()
  await read
  expect(controller.get()).toMatchObject({ dismissed: 'new', hydrated: true })
  expect(calls).toEqual(['save new'])
})

test('updates can be dismissed even if the storage fails', async () => {
  const { controller } = controllerWith({ loadDismissed: fail, saveDismissed: fail })
  await controller.hydrate()
  controller.ready('new')
  controller.dismiss()
  expect(controller.get()).toMatchObject({ dismissed: 'new', hydrated: true })
})

test('the app restarts only if `guard` allows it, and a failed restart can be tried again', async () => {
  const { controller, calls } = controllerWith({ reload: fail })
  controller.ready('new')
  await controller.apply(() => false)
  expect(controller.get().status).toBe('ready')

  const restart = controller.apply(() => true)
  controller.ready('newer')
  controller.dismiss()
  void controller.check()
  expect(controller.get()).toMatchObject({ status: 'applying', pending: 'new', dismissed: null })

  await restart
  expect(controller.get()).toMatchObject({ status: 'error', pending: 'new' })
  await controller.check()
  expect(controller.get().status).toBe('ready')
  expect(calls).toEqual([])
})

test('a build that cannot update itself ignores all actions', async () => {
  const { controller, calls } = controllerWith({ enabled: false })
  controller.ready('new')
  await controller.check()
  await controller.apply(() => true)
  await controller.hydrate()
  expect(controller.get()).toEqual({ status: 'unavailable', pending: null, dismissed: null, hydrated: true })
  expect(calls).toEqual([])
})
