import type { Point, StageSet } from './set'

/**
 * A basic shape of a figure: its kind, how smoothly it blends into the shape before it, and its dimensions.
 */
export type Shape = [kind: number, melt: number, a: number[], b: number[]]

export const tube = (from: Point, to: Point, thick: number, thin = thick, melt = 0.03): Shape => [
  0,
  melt,
  [...from, thick],
  [...to, thin],
]
export const ball = (at: Point, radii: Point, melt = 0.05): Shape => [1, melt, [...at, 0], [...radii, 0]]
/** A skirt that hangs from the waist: wider at the hem, with folds. */
export const skirt = (
  at: Point,
  high: number,
  low: number,
  drop: number,
  swell: number,
  folds: number,
): Shape => [2, 0.05, [...at, high], [low, drop, swell, folds]]
export const disc = (at: Point, radius: number, half: number, melt = 0.01): Shape => [
  3,
  melt,
  [...at, radius],
  [half, half * 0.6, 0, 0],
]
/** A box, tilted by `tip` degrees around the x axis. */
export const box = (at: Point, half: Point, edge: number, tip = 0): Shape => [
  4,
  0.001,
  [...at, edge],
  [...half, tip],
]
/** A wheel that rolls along the z axis. */
export const wheel = (at: Point, radius: number, thick: number): Shape => [
  6,
  0.001,
  [...at, radius],
  [thick, 0, 0, 0],
]

export const shapeRows = (bodies: Shape[], material: number) =>
  bodies.flatMap(([kind, melt, a, b]) => [[kind, material, melt, 0], a, b])

/** A wire that connects all points. */
export const wire = (points: Point[], thick: number): Shape[] =>
  points.slice(1).map((point, index) => tube(points[index] ?? point, point, thick, thick, 0.004))

export function addModel(
  set: StageSet,
  at: Point,
  { turn = 0, scale = 1 }: { turn?: number; scale?: number },
  parts: { bodies: Shape[]; colour: string; gloss?: number; glow?: number }[],
) {
  const rows = parts.flatMap(({ bodies, colour, ...finish }) => shapeRows(bodies, set.paint(colour, finish)))
  set.people.push({ place: [...at, scale], turn, rows })
}
