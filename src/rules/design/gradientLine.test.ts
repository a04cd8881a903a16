import { gradientLine } from './gradientLine'

test.each([
  [180, { x1: 50, y1: 0, x2: 50, y2: 40 }],
  [90, { x1: 0, y1: 20, x2: 100, y2: 20 }],
  // The line starts and ends outside the box, so that two corners of the box have the end colours.
  [135, { x1: 15, y1: -15, x2: 85, y2: 55 }],
])('a gradient at %s degrees in a box of 100 × 40 has the ends %j', (degrees, ends) => {
  const line = gradientLine(100, 40, degrees)
  for (const [end, place] of Object.entries(ends)) expect(line[end as keyof typeof line]).toBeCloseTo(place)
})
