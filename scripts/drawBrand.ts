import { mkdirSync, writeFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { BRAND_V_PATH } from '../src/design/brand/brandPath'
import { WORDMARK } from '../src/design/brand/wordmarkPaths'
import { openBrowser } from '../tests/web/openBrowser'

const RED = '#E50914'
const WHITE = '#FFFFFF'

const SYMBOL = { width: 104, height: 100 }

const pathElement = (path: string, transform = '', fill = WHITE) =>
  `<path d="${path}" transform="${transform}" fill="${fill}" fill-rule="evenodd"/>`

const WORDMARK_ELEMENTS = WORDMARK.letters
  .map(({ path, place: transform }) => pathElement(path, transform))
  .join('')

interface Picture {
  file: string
  width: number
  height: number
  content: string
  background?: string
}

/** Draws the logo in the middle of a square. `share` is the logo's width divided by the square's. */
function centredLogo(size: number, share: number, fill: string) {
  const scale = (size * share) / SYMBOL.width
  const left = (size - SYMBOL.width * scale) / 2
  const top = (size - SYMBOL.height * scale) / 2
  return pathElement(BRAND_V_PATH, `translate(${left} ${top}) scale(${scale})`, fill)
}

/** Returns a picture 24 points high in three sizes, for screens with 1, 2 and 3 pixels per point. */
const threeSizesOf = (name: string, box: { width: number; height: number }, content: string): Picture[] =>
  [1, 2, 3].map(scale => {
    const height = 24 * scale
    return {
      file: `${name}${scale === 1 ? '' : `@${scale}x`}.png`,
      width: Math.round((height * box.width) / box.height),
      height,
      content: `<g transform="scale(${height / box.height})">${content}</g>`,
    }
  })

const PICTURES: Picture[] = [
  ...threeSizesOf('vorda-symbol-soft-cut', SYMBOL, pathElement(BRAND_V_PATH)),
  ...threeSizesOf('vorda-wordmark-soft-cut', WORDMARK, WORDMARK_ELEMENTS),
  { file: 'icon.png', width: 1024, height: 1024, content: centredLogo(1024, 0.56, WHITE), background: RED },
  // Launchers crop an adaptive icon to its middle two thirds.
  { file: 'icon-front.png', width: 1024, height: 1024, content: centredLogo(1024, 0.38, WHITE) },
  // Android shows this icon very small and colours it itself, so it is white and has no margin.
  { file: 'icon-notification.png', width: 96, height: 96, content: centredLogo(96, 1, WHITE) },
  { file: 'splash.png', width: 512, height: 512, content: centredLogo(512, 0.62, WHITE) },
]

async function draw(page: Page, { file, width, height, content, background = 'none' }: Picture) {
  await page.setViewportSize({ width, height })
  await page.setContent(
    `<style>body{margin:0}svg{display:block}</style><svg width="${width}" height="${height}" style="background:${background}">${content}</svg>`,
  )
  writeFileSync(`assets/${file}`, await page.screenshot({ omitBackground: background === 'none' }))
}

/** Draws all pictures of the brand from their paths. Run it with: npx tsx scripts/drawBrand.ts */
async function main() {
  mkdirSync('assets', { recursive: true })
  const browser = await openBrowser()
  const page = await browser.newPage()
  for (const picture of PICTURES) await draw(page, picture)
  await browser.close()
}

void main()
