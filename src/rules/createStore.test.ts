import { createStore } from './createStore'

test('calls a listener once per change, even if it unsubscribes and subscribes again during the call', () => {
  const store = createStore(0)
  const heard: number[] = []
  let leave = store.subscribe(listen)
  function listen() {
    heard.push(store.get())
    leave()
    leave = store.subscribe(() => listen())
  }
  store.set(1)
  store.set(2)
  leave()
  store.set(3)
  expect(heard).toEqual([1, 2])
  expect(store.get()).toBe(3)
})
