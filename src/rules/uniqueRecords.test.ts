import { uniqueRecords } from './uniqueRecords'

test('a record that a later page repeats keeps its position and shows the newer numbers', () => {
  const record = (id: string, followers = 1) => ({ id, followers })
  const pages = [record('a'), record('b'), record('c'), record('a', 9)]
  expect(uniqueRecords(pages)).toEqual([record('a', 9), record('b'), record('c')])
})
