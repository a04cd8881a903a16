/** The stops of a gradient: a position from 0 to 1, and the opacity there. */
export type OpacityStops = readonly (readonly [at: number, density: number])[]

function stopsOf(color: string, densities: OpacityStops) {
  const stops = densities.map(([at, density]) => {
    const alpha = Math.round(255 * density)
    return `${color}${alpha.toString(16).padStart(2, '0')} ${100 * at}%`
  })
  return stops.join(', ')
}

/** Returns a CSS gradient that changes only in opacity. `color` has the format `#rrggbb`. */
export const fadeGradient = (
  color: string,
  densities: OpacityStops,
  direction: 'to bottom' | 'to left' = 'to bottom',
): string => `linear-gradient(${direction}, ${stopsOf(color, densities)})`

/**
 * Returns the style that paints CSS gradients behind a view's content, the first one on top. This needs less
 * memory than an SVG, which stores a picture of the whole view.
 */
export function gradientBackground(...layers: readonly string[]) {
  const image = layers.join(', ')
  // Phones use the first property, browsers the second.
  return { experimental_backgroundImage: image, backgroundImage: image }
}
