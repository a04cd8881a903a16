import { uniqueRecords } from './uniqueRecords'

test('a record that appears on two pages keeps its first position and its latest data', () => {
  const record = (id: string, followers = 1) => ({ id, followers })
  const pages = [record('a'), record('b'), record('c'), record('a', 9)]
  expect(uniqueRecords(pages)).toEqual([record('a', 9), record('b'), record('c')])
})
