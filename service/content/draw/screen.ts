import type { Weather } from './scene'

export interface CameraMove {
  /** How far the camera moves during the shot, as a fraction of the picture's height. */
  glide: [x: number, y: number]
  zoom: [from: number, to: number]
  weather?: Weather
  /** How strongly the light flickers, from 0 to 1. */
  flicker?: number
}

interface ShotOptions extends CameraMove {
  photo: string
  depth: string
  width: number
  height: number
}

/**
 * Runs in the browser. Simulates a moving camera by shifting near parts of a picture further than distant
 * ones, and adds weather. Returns `frame`, which draws one frame; its `part` runs from 0 to 1 during the
 * shot.
 */
export async function createShotRenderer(options: ShotOptions) {
  const { width, height, glide, zoom, weather, flicker = 0 } = options
  const load = async (source: string) => {
    const image = new Image()
    image.src = source
    await image.decode()
    return image
  }
  const glCanvas = document.createElement('canvas')
  const frameCanvas = document.createElement('canvas')
  glCanvas.width = frameCanvas.width = width
  glCanvas.height = frameCanvas.height = height
  const gl = glCanvas.getContext('webgl2', { preserveDrawingBuffer: true })
  const context = frameCanvas.getContext('2d')
  if (!gl || !context) throw new Error('This browser cannot draw.')

  const program = gl.createProgram()
  for (const [kind, source] of [
    [gl.VERTEX_SHADER, '#version 300 es\nin vec2 corner; void main() { gl_Position = vec4(corner, 0, 1); }'],
    [
      gl.FRAGMENT_SHADER,
      `#version 300 es
      precision highp float; uniform sampler2D photo, depth; uniform vec2 size, shift; uniform float zoom, light; out vec4 pixel;
      void main() {
        vec2 at = gl_FragCoord.xy / size; at.y = 1. - at.y; at = (at - .5) / zoom + .5; vec2 from = at;
        for (int i = 0; i < 9; i++) from = mix(from, at + shift * (texture(depth, from).r - .35), .6);
        pixel = vec4(texture(photo, from).rgb * light, 1.);
      }`,
    ],
  ] as const) {
    const shader = gl.createShader(kind)
    if (!shader) throw new Error('No shader.')
    gl.shaderSource(shader, source)
    gl.compileShader(shader)
    gl.attachShader(program, shader)
  }
  gl.linkProgram(program)
  gl.useProgram(program)
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW)
  gl.enableVertexAttribArray(0)
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0)
  for (const [unit, name] of (['photo', 'depth'] as const).entries()) {
    gl.activeTexture(gl.TEXTURE0 + unit)
    gl.bindTexture(gl.TEXTURE_2D, gl.createTexture())
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, await load(options[name]))
    for (const wrap of [gl.TEXTURE_WRAP_S, gl.TEXTURE_WRAP_T])
      gl.texParameteri(gl.TEXTURE_2D, wrap, gl.CLAMP_TO_EDGE)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR)
    gl.uniform1i(gl.getUniformLocation(program, name), unit)
  }
  gl.uniform2f(gl.getUniformLocation(program, 'size'), width, height)

  let state = 7
  const roll = () => (state = (state * 16807) % 2147483647) / 2147483647
  const drops = Array.from({ length: weather === 'dust' ? 40 : 170 }, () => [roll(), roll(), roll()] as const)

  function drawWeather(now: number) {
    if (!context || !weather) return
    for (const [x, y, near] of drops) {
      context.beginPath()
      if (weather === 'rain') {
        const top = ((y + now * (1.3 + near * 0.9)) % 1.1) * height - 40
        const length = 18 + near * 44
        context.strokeStyle = `rgba(220, 238, 245, ${0.08 + near * 0.2})`
        context.lineWidth = 0.6 + near * 0.9
        context.moveTo(x * width * 1.1, top)
        context.lineTo(x * width * 1.1 - length * 0.12, top + length)
        context.stroke()
      } else {
        const drift = weather === 'snow' ? 0.05 + near * 0.16 : -0.012
        const top = (((y + now * drift) % 1) + 1) % 1
        const side = x + 0.02 * Math.sin(now * 0.9 + y * 40)
        context.fillStyle =
          weather === 'snow'
            ? `rgba(255, 255, 255, ${0.75 - near * 0.35})`
            : `rgba(255, 226, 170, ${0.4 - near * 0.25})`
        context.arc(side * width, top * height, 0.7 + near ** 4 * 5, 0, 7)
        context.fill()
      }
    }
  }

  return {
    frame(part: number, now: number) {
      const offset = part - 0.5
      gl.uniform2f(
        gl.getUniformLocation(program, 'shift'),
        (glide[0] * offset * height) / width,
        glide[1] * offset,
      )
      gl.uniform1f(gl.getUniformLocation(program, 'zoom'), zoom[0] + (zoom[1] - zoom[0]) * part)
      // The flicker fades out before the shot ends, because the player keeps showing the last frame.
      const flickerStrength = flicker * Math.min(1, (1 - part) * 9)
      const brightness =
        1 - flickerStrength * Math.max(0, Math.sin(now * 31) * Math.sin(now * 7.3) * Math.sin(now * 2.1))
      gl.uniform1f(gl.getUniformLocation(program, 'light'), brightness)
      gl.drawArrays(gl.TRIANGLES, 0, 3)
      context.drawImage(glCanvas, 0, 0)
      drawWeather(now)
      return frameCanvas.toDataURL('image/jpeg', 0.93).slice(23)
    },
  }
}
