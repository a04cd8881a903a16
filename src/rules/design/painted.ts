/** How dense a colour is at which part of the way, mostly from the top down. */
export type Densities = readonly (readonly [at: number, density: number])[]

function stopsOf(color: string, densities: Densities) {
  const stops = densities.map(([at, density]) => {
    const alpha = Math.round(255 * density)
    return `${color}${alpha.toString(16).padStart(2, '0')} ${100 * at}%`
  })
  return stops.join(', ')
}

/** The layer of one six-digit colour that comes and goes across a view. */
export const fading = (
  color: string,
  densities: Densities,
  way: 'to bottom' | 'to left' = 'to bottom',
): string => `linear-gradient(${way}, ${stopsOf(color, densities)})`

/**
 * The style of a view that paints such layers, the first one on top. A drawing would keep a picture of its whole
 * size in the phone's memory. Phones and browsers have different names for it.
 */
export function painted(...layers: readonly string[]) {
  const image = layers.join(', ')
  return { experimental_backgroundImage: image, backgroundImage: image }
}
