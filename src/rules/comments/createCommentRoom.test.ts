import { createCommentRoom, neededHeight } from './createCommentRoom'

test('the page makes room for the first comment, and stands still while one is written or another field is chosen; the next begins like it', () => {
  const room = createCommentRoom()
  room.measure('head', 90)
  room.measure('above', 40)
  room.measureComposer(60)
  expect(neededHeight(room.get())).toBe(0)
  room.measure('first', 200)
  expect(neededHeight(room.get())).toBe(422)

  room.write('comment')
  expect(room.get().field).toBe(60)
  room.measureComposer(140)
  expect(room.get().field).toBe(140)
  expect(neededHeight(room.get())).toBe(422)

  room.write('change', 250)
  room.rest('comment')
  expect(room.get()).toMatchObject({ writing: 'change', field: 250 })
  room.rest('change')
  expect(room.get().writing).toBeNull()
  expect(neededHeight(createCommentRoom().get())).toBe(422)
})
