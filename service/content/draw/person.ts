import { ball, shapeRows, skirt, tube, type Shape } from './model'
import type { Point, StageSet } from './set'

export type Hair = 'short' | 'bob' | 'long' | 'bun' | 'ponytail' | 'topknot' | 'none'
export type Clothing = 'suit' | 'coat' | 'dress' | 'gown' | 'hanbok' | 'robe' | 'shirt'

export interface Figure {
  at: Point
  /** Degrees around the vertical axis. At 0, the person looks along the z axis. */
  turn?: number
  height?: number
  broad?: boolean
  hair: Hair
  wear: Clothing
  colours: { skin?: string; hair?: string; top: string; bottom?: string; shoes?: string }
  gloss?: number
  /**
   * `hips`, `handL`, `handR`, `footL` and `footR` are positions in metres, relative to the point between the
   * feet. They apply to a person 1.7 metres tall.
   */
  hips?: Point
  /** Moves the chest from its usual position above the hips. */
  lean?: Point
  handL?: Point
  handR?: Point
  footL?: Point
  footR?: Point
  /** Moves the head from its usual position. */
  nod?: Point
  /** Objects that move with the person, such as a hat or a bag. */
  holds?: { body: Shape; colour: string; gloss?: number }[]
}

const plus = (a: Point, b: Point): Point => [a[0] + b[0], a[1] + b[1], a[2] + b[2]]
const minus = (a: Point, b: Point): Point => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
const times = (a: Point, by: number): Point => [a[0] * by, a[1] * by, a[2] * by]
const lengthOf = (a: Point) => Math.hypot(...a)

/**
 * Returns the position of an elbow or knee. `from` and `to` are the ends of the arm or leg, which bends
 * towards `side`.
 */
function joint(from: Point, to: Point, upper: number, lower: number, side: Point): Point {
  const limb = minus(to, from)
  const length = Math.min(lengthOf(limb), upper + lower - 0.001)
  const along = (upper ** 2 - lower ** 2 + length ** 2) / (2 * length)
  const out = Math.sqrt(Math.max(0, upper ** 2 - along ** 2))
  const unit = times(limb, 1 / lengthOf(limb))
  const dot = side[0] * unit[0] + side[1] * unit[1] + side[2] * unit[2]
  const across = minus(side, times(unit, dot))
  return plus(plus(from, times(unit, along)), times(across, out / (lengthOf(across) || 1)))
}

function hairOf(hair: Hair, head: Point): Shape[] {
  const by = (y: number, z: number): Point => plus(head, [0, y, z])
  const cap = ball(by(0.022, -0.016), [0.093, 0.112, 0.108])
  switch (hair) {
    case 'none':
      return []
    case 'short':
      return [cap, ball(by(0.075, 0.035), [0.08, 0.045, 0.07])]
    case 'bob':
      return [cap, ball(by(-0.035, -0.035), [0.112, 0.125, 0.095])]
    case 'long':
      return [cap, tube(by(-0.02, -0.04), by(-0.36, -0.105), 0.098, 0.075, 0.05)]
    case 'ponytail':
      return [cap, tube(by(0.05, -0.12), by(-0.24, -0.19), 0.042, 0.02)]
    case 'bun':
      return [cap, ball(by(-0.045, -0.125), [0.056, 0.05, 0.05], 0.02)]
    case 'topknot':
      return [cap, ball(by(0.135, -0.01), [0.032, 0.045, 0.032], 0.02)]
  }
}

function clothesOf(
  wear: Clothing,
  hips: Point,
  chest: Point,
  broad: boolean,
): { top: Shape[]; below: Shape[] } {
  const wide = broad ? 0.196 : 0.162
  const waist: Point = times(plus(hips, chest), 0.5)
  const belt = plus(waist, [0, 0.02, 0])
  const upper = [
    ball(plus(chest, [0, 0.02, 0]), [wide, 0.2, 0.118], 0.05),
    ball(waist, [wide * 0.82, 0.19, 0.108], 0.08),
  ]
  const body = [...upper, ball(plus(hips, [0, 0.02, 0]), [broad ? 0.16 : 0.168, 0.13, 0.122], 0.08)]
  switch (wear) {
    case 'shirt':
      return { top: body, below: [] }
    case 'suit':
      return { top: [...body, skirt(belt, wide * 0.86, 0.19, 0.3, 0.8, 0)], below: [] }
    case 'coat':
      return { top: [...body, skirt(waist, wide * 0.9, 0.265, 0.72, 1, 0.012)], below: [] }
    case 'dress':
      return { top: upper, below: [skirt(belt, 0.128, 0.29, 0.66, 0.85, 0.016)] }
    case 'gown':
      return { top: upper, below: [skirt(belt, 0.125, 0.62, waist[1], 1.5, 0.022)] }
    case 'hanbok':
      return {
        top: [
          ball(plus(chest, [0, 0.02, 0]), [wide, 0.17, 0.12]),
          ball(plus(chest, [0, -0.07, 0]), [wide * 1.06, 0.11, 0.135]),
        ],
        below: [skirt(plus(chest, [0, -0.1, 0]), 0.15, 0.5, chest[1] - 0.1, 0.6, 0.014)],
      }
    case 'robe':
      return {
        top: [...body, skirt(plus(chest, [0, -0.02, 0]), wide, 0.33, chest[1] - 0.12, 0.9, 0.014)],
        below: [],
      }
  }
}

/**
 * Adds a person to `set`, a 3D scene. People have no faces, so show them from behind, from far away or
 * against the light.
 */
export function addPerson(set: StageSet, figure: Figure) {
  const { at, turn = 0, height = 1.7, broad = false, hair, wear, colours, gloss = 0.02, holds = [] } = figure
  const hips: Point = figure.hips ?? [0, 0.93, 0]
  const lean: Point = figure.lean ?? [0, 0, 0]
  const chest = plus(plus(hips, [0, 0.36, 0]), lean)
  const neck = plus(plus(chest, [0, 0.17, -0.005]), times(lean, 0.4))
  const head = plus(plus(neck, [0, 0.135, 0.018]), figure.nod ?? [0, 0, 0])
  const arm = broad ? 0.205 : 0.172
  const rows: number[][] = []

  function dress(bodies: Shape[], hex: string, shine = gloss) {
    rows.push(...shapeRows(bodies, set.paint(hex, { gloss: shine })))
  }

  const { top, below } = clothesOf(wear, hips, chest, broad)
  const loose = wear === 'hanbok' || wear === 'robe' ? 1.5 : wear === 'coat' || wear === 'suit' ? 1.18 : 1
  const cloth = wear === 'suit' || wear === 'shirt' || wear === 'coat' ? 1.16 : 0.82
  const hands: Shape[] = []
  const legs: Shape[] = []
  const feet: Shape[] = []
  for (const side of [1, -1]) {
    const from = plus(chest, [side * arm, 0.088, -0.005])
    const to = (side > 0 ? figure.handL : figure.handR) ?? plus(chest, [side * (arm + 0.055), -0.43, 0.05])
    const elbow = joint(from, to, 0.275, 0.25, [side * 0.5, -0.35, -0.8])
    top.push(
      tube(plus(chest, [side * 0.035, 0.145, 0]), from, 0.046, 0.044, 0.07),
      tube(from, elbow, 0.046 * loose, 0.041 * loose, 0.03),
      tube(elbow, to, 0.041 * loose, (wear === 'robe' ? 0.075 : 0.032) * loose, 0.02),
    )
    hands.push(tube(to, plus(to, times(minus(to, elbow), 0.28)), 0.03, 0.024, 0.001))
    const ankle = (side > 0 ? figure.footL : figure.footR) ?? [side * 0.085, 0.07, 0]
    const hip = plus(hips, [side * 0.088, -0.03, 0])
    const knee = joint(hip, ankle, 0.424, 0.424, [side * 0.12, 0.15, 1])
    legs.push(tube(hip, knee, 0.085 * cloth, 0.058 * cloth), tube(knee, ankle, 0.056 * cloth, 0.046 * cloth))
    feet.push(tube(plus(ankle, [0, -0.03, -0.03]), plus(ankle, [0, -0.042, 0.13]), 0.042, 0.032, 0.001))
  }

  const { skin = '#d9a07c', bottom = colours.top } = colours
  dress(hairOf(hair, head), colours.hair ?? '#15100f', 0.06)
  dress(
    [
      tube(plus(neck, [0, -0.03, 0]), head, 0.05, 0.046),
      ball(head, [0.077, 0.108, 0.094], 0.03),
      ball(plus(head, [0, -0.012, 0.094]), [0.012, 0.02, 0.016], 0.025),
      ...hands,
    ],
    skin,
  )
  dress(top, colours.top)
  dress(legs, wear === 'dress' || wear === 'gown' ? skin : bottom)
  dress(below, bottom)
  dress(feet, colours.shoes ?? '#16120f', 0.2)
  for (const { body, colour, gloss: shine } of holds) dress([body], colour, shine)
  set.people.push({ place: [...at, height / 1.7], turn, rows })
}
