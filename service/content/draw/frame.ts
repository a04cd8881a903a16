import type { Weather } from './scene'

/**
 * Returns a random number generator. It gives the same numbers on every run, so drawing a scene again gives
 * the same picture.
 */
export function createRandom(seed: number) {
  let state = seed
  return (low = 0, high = 1) => {
    state = (state + 0x9e3779b9) | 0
    let mixed = Math.imul(state ^ (state >>> 16), 0x21f0aaad)
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0x735a2d97)
    return low + (((mixed ^ (mixed >>> 15)) >>> 0) / 4294967296) * (high - low)
  }
}

function weatherSvg(weather: Weather, width: number, height: number) {
  const roll = createRandom(width + height)
  const particleCount = Math.round((width * height) / 3200)
  const each = (count: number, draw: () => string) => Array.from({ length: count }, draw).join('')
  switch (weather) {
    case 'rain':
      return each(particleCount * 2, () => {
        const [x, y, length] = [roll(-20, width), roll(-60, height), roll(14, 70)]
        return `<path d="M${x} ${y}l${-length * 0.13} ${length}" stroke="#dff1f6" stroke-width="${roll(0.4, 1.3)}" opacity="${roll(0.05, 0.3)}"/>`
      })
    case 'snow':
      return each(particleCount * 2, () => {
        const near = roll() ** 4
        const blur = near > 0.3 ? ' filter="url(#soft)"' : ''
        return `<circle cx="${roll(0, width)}" cy="${roll(0, height)}" r="${0.6 + near * 7}" fill="#fff" opacity="${0.75 - near * 0.5}"${blur}/>`
      })
    case 'dust':
      return each(Math.round(particleCount / 3), () => {
        const near = roll() ** 3
        return `<circle cx="${roll(0, width)}" cy="${roll(0, height)}" r="${0.5 + near * 6}" fill="#ffe2b0" opacity="${0.5 - near * 0.4}" filter="url(#soft)"/>`
      })
    case 'petals':
      return each(Math.round(particleCount / 3), () => {
        const size = 2 + roll() ** 4 * 16
        const turn = `translate(${roll(0, width)} ${roll(0, height)}) rotate(${roll(0, 360)}) scale(${size})`
        return `<path d="M0 -1C.9 -.6 .8 .6 0 1C-.5 .5 -.7 -.5 0 -1Z" transform="${turn}" fill="${roll() > 0.5 ? '#f6aeb0' : '#fde3df'}" opacity="${roll(0.55, 0.95)}"${size > 9 ? ' filter="url(#soft)"' : ''}/>`
      })
  }
}

interface PicturePageOptions {
  photo: string
  width: number
  height: number
  /** Pixels in the file per CSS pixel. */
  scale?: number
  weather?: Weather
  over?: string
  grain?: number
  bright?: boolean
}

/** Returns an HTML page that adds glow, weather, lettering and film grain to a rendered picture. */
export function pictureHtml({
  photo,
  width,
  height,
  scale = 1,
  weather,
  over = '',
  grain = 0.13,
  bright = false,
}: PicturePageOptions) {
  const layer = `position: absolute; inset: 0; width: ${width}px; height: ${height}px;`
  return `<!doctype html><body style="margin: 0; background: #000; overflow: hidden">
    <div style="position: relative; width: ${width}px; height: ${height}px; overflow: hidden; zoom: ${scale}">
      <img src="${photo}" style="${layer}">
      <img src="${photo}" style="${layer} filter: brightness(.72) contrast(2.1) blur(${height / 45}px); mix-blend-mode: screen; opacity: .3">
      <svg style="${layer}" viewBox="0 0 ${width} ${height}"><filter id="soft"><feGaussianBlur stdDeviation="1.4"/></filter>${weather ? weatherSvg(weather, width, height) : ''}</svg>
      <div style="${layer} background: radial-gradient(ellipse at 50% 45%, transparent 55%, ${bright ? '#0000' : '#0006'} 115%)"></div>
      ${over}
      <svg style="${layer} mix-blend-mode: overlay; opacity: ${grain}"><filter id="grain"><feTurbulence type="fractalNoise" baseFrequency=".8" numOctaves="2" seed="4"/><feColorMatrix type="saturate" values="0"/></filter><rect width="100%" height="100%" filter="url(#grain)"/></svg>
    </div></body>`
}
