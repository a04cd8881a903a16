import { createCommentLayoutStore, requiredCommentsHeight } from './createCommentLayoutStore'

test('reserves height for the first comment, and keeps that height while the viewer writes', () => {
  const layoutStore = createCommentLayoutStore()
  layoutStore.measure('head', 90)
  layoutStore.measure('aboveFirst', 40)
  layoutStore.measureComposer(60)
  expect(requiredCommentsHeight(layoutStore.get())).toBe(0)
  layoutStore.measure('first', 200)
  expect(requiredCommentsHeight(layoutStore.get())).toBe(422)

  layoutStore.write('comment')
  expect(layoutStore.get().field).toBe(60)
  layoutStore.measureComposer(140)
  expect(layoutStore.get().field).toBe(140)
  expect(requiredCommentsHeight(layoutStore.get())).toBe(422)

  layoutStore.write('change', 250)
  layoutStore.stopWriting('comment')
  expect(layoutStore.get()).toMatchObject({ writing: 'change', field: 250 })
  layoutStore.stopWriting('change')
  expect(layoutStore.get().writing).toBeNull()
  expect(requiredCommentsHeight(createCommentLayoutStore().get())).toBe(422)
})
