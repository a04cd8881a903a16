import type { Page } from 'playwright-core'
import { openBrowser } from '../../../tests/web/openBrowser'
import { MAX_SHADER_TABLE_ROWS } from './people'
import type { ModelTable, Point } from './set'
import { sceneShader } from './tracer'

export interface Camera {
  from: Point
  to: Point
  /** At 1, the camera sees a vertical angle of 90 degrees. Higher values see less of the scene. */
  zoom?: number
  aperture?: number
  /** Distance to what is in focus, in metres. By default, the distance to `to`. */
  focus?: number
  tilt?: number
}

export interface Shot {
  set: { code: string; people: ModelTable[] }
  camera: Camera
  width: number
  height: number
  /** Rays per pixel. 0 returns a depth map instead of a picture. */
  samples?: number
}

/** Returns a small sphere that contains all shapes of a person. Its position is relative to the person. */
function boundingSphere(rows: number[][]) {
  const balls: { at: Point; radius: number }[] = []
  for (let row = 0; row < rows.length; row += 3) {
    const [kind = 0] = rows[row] ?? []
    const [x = 0, y = 0, z = 0, a = 0] = rows[row + 1] ?? []
    const [bx = 0, by = 0, bz = 0, b = 0] = rows[row + 2] ?? []
    const at: Point = [x, y, z]
    if (kind === 0) balls.push({ at, radius: a }, { at: [bx, by, bz], radius: b })
    else if (kind === 1) balls.push({ at, radius: Math.max(bx, by, bz) })
    else if (kind === 2) balls.push({ at, radius: a }, { at: [x, y - by, z], radius: bx + b })
    else if (kind === 3) balls.push({ at, radius: Math.hypot(a, bx) })
    else if (kind === 4) balls.push({ at, radius: Math.hypot(bx, by, bz) })
    else balls.push({ at, radius: Math.max(0.8, a + bx) })
  }
  const middle = [0, 1, 2].map(axis => {
    const low = Math.min(...balls.map(({ at, radius }) => (at[axis] ?? 0) - radius))
    const high = Math.max(...balls.map(({ at, radius }) => (at[axis] ?? 0) + radius))
    return (low + high) / 2
  })
  const [x = 0, y = 0, z = 0] = middle
  const far = balls.map(({ at, radius }) => Math.hypot(at[0] - x, at[1] - y, at[2] - z) + radius)
  return { x, y, z, radius: Math.max(...far) + 0.02 }
}

/** Returns the table of numbers that `PEOPLE_GLSL` describes. */
function shaderTable(people: ModelTable[]) {
  let nextRow = 3 * people.length
  const heads = people.flatMap(({ place, turn, rows }) => {
    const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)]
    const { x, y, z, radius } = boundingSphere(rows)
    const scale = place[3]
    const middle = [
      place[0] + scale * (cos * x + sin * z),
      place[1] + scale * y,
      place[2] + scale * (cos * z - sin * x),
    ]
    const firstRow = nextRow
    nextRow += rows.length
    return [...place, cos, sin, firstRow, nextRow, ...middle, radius * scale]
  })
  if (nextRow > MAX_SHADER_TABLE_ROWS || people.length > 31)
    throw new Error(`A set has ${people.length} people in ${nextRow} rows.`)
  return [...heads, ...people.flatMap(({ rows }) => rows.flat())]
}

/**
 * Runs in the browser. Draws the picture in small tiles, because browsers stop a shader that runs too long.
 */
async function photograph(job: {
  code: string
  width: number
  height: number
  values: Record<string, number | number[]>
}) {
  const canvas = document.createElement('canvas')
  canvas.width = job.width
  canvas.height = job.height
  const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true })
  if (!gl) throw new Error('This browser has no WebGL.')
  const program = gl.createProgram()
  const corners = '#version 300 es\nin vec2 corner; void main() { gl_Position = vec4(corner, 0, 1); }'
  for (const [kind, source] of [
    [gl.VERTEX_SHADER, corners],
    [gl.FRAGMENT_SHADER, job.code],
  ] as const) {
    const shader = gl.createShader(kind)
    if (!shader) throw new Error('No shader.')
    gl.shaderSource(shader, source)
    gl.compileShader(shader)
    if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS)) throw new Error(gl.getShaderInfoLog(shader) ?? '')
    gl.attachShader(program, shader)
  }
  gl.linkProgram(program)
  if (!gl.getProgramParameter(program, gl.LINK_STATUS)) throw new Error(gl.getProgramInfoLog(program) ?? '')
  gl.useProgram(program)
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW)
  gl.enableVertexAttribArray(0)
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0)
  for (const [name, value] of Object.entries(job.values)) {
    const location = gl.getUniformLocation(program, name)
    if (name === 'samples' || name === 'persons') gl.uniform1i(location, Number(value))
    else if (typeof value === 'number') gl.uniform1f(location, value)
    else if (name === 'bodies') gl.uniform4fv(location, value)
    else if (value.length === 2) gl.uniform2fv(location, value)
    else gl.uniform3fv(location, value)
  }
  gl.enable(gl.SCISSOR_TEST)
  const tile = 180
  const pixel = new Uint8Array(4)
  for (let y = 0; y < job.height; y += tile) {
    for (let x = 0; x < job.width; x += tile) {
      gl.scissor(x, y, tile, tile)
      gl.drawArrays(gl.TRIANGLES, 0, 3)
      gl.readPixels(x, y, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel)
      await new Promise(resolve => setTimeout(resolve, 0))
    }
  }
  const picture = canvas.toDataURL('image/png')
  gl.getExtension('WEBGL_lose_context')?.loseContext()
  return picture
}

export async function openRenderer() {
  // The browser that npm installs has only one font. FONTCONFIG_PATH makes it also find the fonts that are
  // installed on this machine.
  process.env.FONTCONFIG_PATH ??= '/etc/fonts'
  const browser = await openBrowser()
  const context = await browser.newContext({ deviceScaleFactor: 1 })
  // tsx adds calls of `__name` to the code that runs in the page, where this function doesn't exist.
  await context.addInitScript('globalThis.__name = value => value')

  async function withPage<T>(work: (page: Page) => Promise<T>) {
    const page = await context.newPage()
    page.setDefaultTimeout(600_000)
    await page.goto('about:blank')
    try {
      return await work(page)
    } finally {
      await page.close()
    }
  }

  return {
    withPage,
    /** Draws `set`, a 3D scene, and returns the picture as a data URL. */
    photograph({ set, camera, width, height, samples = 12 }: Shot) {
      const { from, to, zoom = 1.6, aperture = 0, tilt = 0 } = camera
      const focus = camera.focus ?? Math.hypot(to[0] - from[0], to[1] - from[1], to[2] - from[2])
      const view = { size: [width, height], eye: from, target: to, zoom, aperture, focus, tilt, samples }
      const values = { ...view, persons: set.people.length, bodies: shaderTable(set.people) }
      return withPage(page =>
        page.evaluate(photograph, { code: sceneShader(set.code), width, height, values }),
      )
    },
    /** Draws an HTML page and returns it as a WebP file. */
    print(html: string, width: number, height: number, quality: number) {
      return withPage(async page => {
        await page.setViewportSize({ width, height })
        await page.setContent(html, { waitUntil: 'load' })
        await page.evaluate(() => document.fonts.ready.then(() => true))
        const session = await context.newCDPSession(page)
        const { data } = await session.send('Page.captureScreenshot', { format: 'webp', quality })
        return Buffer.from(data, 'base64')
      })
    },
    close: () => browser.close(),
  }
}

export type Renderer = Awaited<ReturnType<typeof openRenderer>>
