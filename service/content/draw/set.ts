export type Point = [x: number, y: number, z: number]

/** In GLSL, `1` is an integer and `1.` a float, so whole numbers get a decimal point. */
export const glslNumber = (value: number) =>
  Number.isInteger(value) ? `${value}.` : String(Number(value.toFixed(4)))
export const glslVector = (point: Point) => `vec3(${point.map(glslNumber).join(', ')})`

/** Converts a hex colour to linear RGB values from 0 to 1. */
export function colour(hex: string): Point {
  const part = (at: number) => (parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2
  return [part(1), part(3), part(5)]
}

export const scaledPoint = ([x, y, z]: Point, by: number): Point => [x * by, y * by, z * by]

/** A person or object: its position, rotation, and three rows of four numbers for each of its shapes. */
export interface ModelTable {
  place: [...Point, scale: number]
  turn: number
  rows: number[][]
}

interface Finish {
  /** How much of its surroundings the surface reflects. */
  gloss?: number
  /** How much light the surface emits. */
  glow?: number
}

interface LightPlan {
  at: Point
  linearColour: string
  power: number
  /**
   * True for a distant light, such as the sun, which is equally strong everywhere. `at` is then its
   * direction.
   */
  far?: boolean
  /** How much the air around the light glows. */
  haze?: number
  /** Softness of the shadows. */
  soft?: number
}

export interface StageSetOptions {
  /** GLSL that returns the colour of the sky in direction `d`. */
  sky: string
  ambient: [above: string, below: string, power: number]
  fog: { colour: string; density: number; /** How far up the fog reaches, in metres. */ height?: number }
  lights: LightPlan[]
  /** Strength of the visible beams of light, which come from the first light. */
  shafts?: number
  exposure?: number
  /** GLSL functions that only this 3D scene uses. */
  extra?: string
  /** GLSL that can change the surface `s` of material `id` at point `p` with normal `n`. */
  detail?: string
}

/**
 * Creates an empty set, the 3D scene that a picture shows. Add shapes and materials, then call `write` for
 * its GLSL code.
 */
export function createStageSet() {
  const paints: string[] = []
  const glows: string[] = []
  const parts: string[] = []
  const functions: string[] = []

  function paint(hex: string, { gloss = 0, glow = 0 }: Finish = {}) {
    paints.push(`vec4(${colour(hex).map(glslNumber).join(', ')}, ${glslNumber(gloss)})`)
    glows.push(glslNumber(glow))
    return paints.length - 1
  }

  return {
    paint,
    /** Adds a shape: `distance` is a GLSL expression for the distance from point `p`. */
    add(distance: string, material: number) {
      parts.push(`best = nearer(best, vec2(${distance}, ${glslNumber(material)}));`)
    },
    /**
     * People and objects are stored as data, and one GLSL function draws them all. With GLSL code for each of
     * them, the shader would take minutes to compile.
     */
    people: [] as ModelTable[],
    define(code: string) {
      functions.push(code)
    },
    write({ sky, ambient, fog, lights, shafts = 0, exposure = 1, extra = '', detail = '' }: StageSetOptions) {
      const [above, below, power] = ambient
      const list = <T>(of: T[], as: (one: T) => string) => of.map(as).join(', ')
      const code = `
const int LIGHTS = ${lights.length};
const vec4 lightAt[LIGHTS] = vec4[](${list(lights, ({ at, far }) => `vec4(${glslVector(at)}, ${far ? '0.' : '1.'})`)});
const vec3 lightColour[LIGHTS] = vec3[](${list(lights, one => glslVector(scaledPoint(colour(one.linearColour), one.power)))});
const vec2 lightKind[LIGHTS] = vec2[](${list(lights, ({ soft = 0.1, haze = 0 }) => `vec2(${glslNumber(soft)}, ${glslNumber(haze)})`)});
const vec4 paints[${paints.length}] = vec4[](${paints.join(', ')});
const float glows[${paints.length}] = float[](${glows.join(', ')});
const vec3 above = ${glslVector(scaledPoint(colour(above), power))}, below = ${glslVector(scaledPoint(colour(below), power))};
const vec3 fogColour = ${glslVector(colour(fog.colour))};
const float fogDensity = ${glslNumber(fog.density)}, fogHeight = ${glslNumber(fog.height ?? 1000)};
const float shafts = ${glslNumber(shafts)}, exposure = ${glslNumber(exposure)};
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

export type StageSet = ReturnType<typeof createStageSet>
