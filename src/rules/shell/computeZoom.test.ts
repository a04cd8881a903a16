import { computeZoom, zoomPageTransform, zoomWindowTransform, type ZoomInput } from './computeZoom'

const stage = { x: 0, y: 0, width: 390, height: 844 }
const poster = { x: 85, y: 120, width: 220, height: 330 }

/** Returns the part of the screen that the page covers at progress `p`. */
function covered(aim: ZoomInput, p: number) {
  const { geometry } = computeZoom(aim)
  const page = zoomPageTransform(geometry, p)
  const window = zoomWindowTransform(geometry, p)
  const { W, H } = geometry
  const [width, height] = [W * window.scaleX * page.scale, H * window.scaleY * page.scale]
  const box = {
    x: W / 2 + page.x + window.x * page.scale - width / 2,
    y: H / 2 + page.y + window.y * page.scale - height / 2,
    width,
    height,
  }
  return Object.values(box).map(value => Math.round(value * 1000) / 1000 + 0)
}

test.each([
  ['a small card', { card: { x: 20, y: 400, width: 112, height: 168 } }],
  ['a card wider than the poster', { card: { x: 12, y: 80, width: 366, height: 200 } }],
  ['a clip that fills the page', { card: { x: 140, y: 300, width: 118, height: 210 }, fill: true }],
  [
    'a card on a page below a bar',
    { card: { x: 20, y: 400, width: 112, height: 168 }, stage: { ...stage, y: 24 } },
  ],
])('a page that zooms in starts exactly over %s and ends at its full size', (_, changes) => {
  const aim = { stage, poster, fill: false, ...changes }
  const { x, y, width, height } = aim.card
  expect(covered(aim, 0)).toEqual([x - aim.stage.x, y - aim.stage.y, width, height])
  expect(covered(aim, 1)).toEqual([0, 0, 390, 844])
})

test('the poster on the page starts at the size and position of the card', () => {
  const { geometry, target } = computeZoom({
    card: { x: 20, y: 400, width: 112, height: 168 },
    poster,
    stage,
    fill: false,
  })
  expect(target).toEqual(poster)
  expect(geometry.k).toBeCloseTo(112 / 220)
  expect(geometry.tx).toBeCloseTo(-119)
  expect(geometry.ty).toBeCloseTo(131.745)
})
