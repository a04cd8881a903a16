import { exceedsTwoLines } from './collapsedSynopsis'

const KOREAN =
  '배가 늦는 이유를 섬사람은 다 안다. 새로 온 사람만 모른다. 그래서 매일 밤 등불을 켜고 부두에 나가 마지막 배를 기다린다.'

test.each([
  ['is longer than two lines on a phone', 390, true],
  ['may fit on two lines in a wide window', 1280, false],
])('a long Korean synopsis %s', (_, width, long) => {
  expect(exceedsTwoLines(KOREAN, width)).toBe(long)
})
