/** How dense a colour is at which part of the height, from the top down. */
export type Densities = readonly (readonly [at: number, density: number])[]

/** The layer of one six-digit colour that comes and goes down a view. */
export function fading(color: string, densities: Densities): string {
  const stops = densities.map(([at, density]) => {
    const alpha = Math.round(255 * density)
    return `${color}${alpha.toString(16).padStart(2, '0')} ${100 * at}%`
  })
  return `linear-gradient(${stops.join(', ')})`
}

/**
 * The style of a view that paints such layers, the first one on top. A drawing would keep a picture of its whole
 * size in the phone's memory. Phones and browsers have different names for it.
 */
export function painted(...layers: readonly string[]) {
  const image = layers.join(', ')
  return { experimental_backgroundImage: image, backgroundImage: image }
}
