export type Point = [x: number, y: number, z: number]

/** A number as GLSL writes it. */
export const num = (value: number) =>
  Number.isInteger(value) ? `${value}.` : String(Number(value.toFixed(4)))
export const vec = (point: Point) => `vec3(${point.map(num).join(', ')})`

/** A colour as light, not as a screen writes it. */
export function colour(hex: string): Point {
  const part = (at: number) => (parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2
  return [part(1), part(3), part(5)]
}

export const scaled = ([x, y, z]: Point, by: number): Point => [x * by, y * by, z * by]

/** Where a person stands, and rows of three times four numbers for the bodies. */
export interface PersonTable {
  place: [...Point, scale: number]
  turn: number
  rows: number[][]
}

interface Finish {
  /** How much of its surroundings it mirrors. */
  gloss?: number
  /** How bright it shines by itself. */
  glow?: number
}

interface LightPlan {
  at: Point
  colour: string
  power: number
  /** A far light, such as the sun: it has a direction and does not weaken. */
  far?: boolean
  /** How much of the air around it glows. */
  haze?: number
  /** Higher is softer. */
  soft?: number
}

export interface SetPlan {
  /** GLSL that gives the colour of the sky in the direction d. */
  sky: string
  ambient: [above: string, below: string, power: number]
  fog: { colour: string; density: number; /** Metres over which it thins out upwards. */ height?: number }
  lights: LightPlan[]
  /** Light that is seen in the air as shafts comes from the first light. */
  shafts?: number
  exposure?: number
  /** GLSL functions of the set itself. */
  extra?: string
  /** GLSL that may change the surface s of the material id at the point p with the normal n. */
  detail?: string
}

/** Collects the bodies and paints of a set and writes them as GLSL. */
export function createSet() {
  const paints: string[] = []
  const glows: string[] = []
  const parts: string[] = []
  const functions: string[] = []

  function paint(hex: string, { gloss = 0, glow = 0 }: Finish = {}) {
    paints.push(`vec4(${colour(hex).map(num).join(', ')}, ${num(gloss)})`)
    glows.push(num(glow))
    return paints.length - 1
  }

  return {
    paint,
    /** A body: a GLSL distance from the point p. */
    add(distance: string, material: number) {
      parts.push(`best = nearer(best, vec2(${distance}, ${num(material)}));`)
    },
    /** People are tables that one piece of GLSL reads, since code for each body would take minutes to compile. */
    people: [] as PersonTable[],
    define(code: string) {
      functions.push(code)
    },
    write({ sky, ambient, fog, lights, shafts = 0, exposure = 1, extra = '', detail = '' }: SetPlan) {
      const [above, below, power] = ambient
      const list = <T>(of: T[], as: (one: T) => string) => of.map(as).join(', ')
      const code = `
const int LIGHTS = ${lights.length};
const vec4 lightAt[LIGHTS] = vec4[](${list(lights, ({ at, far }) => `vec4(${vec(at)}, ${far ? '0.' : '1.'})`)});
const vec3 lightColour[LIGHTS] = vec3[](${list(lights, one => vec(scaled(colour(one.colour), one.power)))});
const vec2 lightKind[LIGHTS] = vec2[](${list(lights, ({ soft = 0.1, haze = 0 }) => `vec2(${num(soft)}, ${num(haze)})`)});
const vec4 paints[${paints.length}] = vec4[](${paints.join(', ')});
const float glows[${paints.length}] = float[](${glows.join(', ')});
const vec3 above = ${vec(scaled(colour(above), power))}, below = ${vec(scaled(colour(below), power))};
const vec3 fogColour = ${vec(colour(fog.colour))};
const float fogDensity = ${num(fog.density)}, fogHeight = ${num(fog.height ?? 1000)};
const float shafts = ${num(shafts)}, exposure = ${num(exposure)};
${functions.join('\n')}
${extra}
vec2 map(vec3 p) { vec2 best = vec2(1e3, 0.); ${parts.join('\n')} return people(p, best); }
vec3 sky(vec3 d) { ${sky} }
void detail(int id, vec3 p, vec3 n, inout Surface s) { ${detail} }
`
      return { code, people: this.people }
    },
  }
}

export type StageSet = ReturnType<typeof createSet>
