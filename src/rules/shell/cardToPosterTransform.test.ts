import { cardToPosterTransform, posterInCard } from './cardToPosterTransform'

const poster = { width: 220, height: 330 }

test.each([
  ['a wide card starts with a part of the poster', { width: 300, height: 170 }, 450, -84],
  ['a poster-shaped card starts with the whole poster', { width: 112, height: 168 }, 168, 0],
])('%s, and shows the whole poster at the end of the zoom', (_, card, height, top) => {
  expect(posterInCard(card).height).toBeCloseTo(height)
  expect(cardToPosterTransform(card, poster, 0)).toMatchObject({ ...card, scale: 1, shade: 1 })
  expect(cardToPosterTransform(card, poster, 0).top).toBeCloseTo(top)

  const end = cardToPosterTransform(card, poster, 1)
  expect(end).toMatchObject({ ...poster, shade: 0 })
  expect(end.top).toBeCloseTo(0)
  expect(height * end.scale).toBeCloseTo(330)
})
