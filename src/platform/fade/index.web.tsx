import type { GradientMaskProps } from './types'

export function GradientMask({ width, height, stops, children }: GradientMaskProps) {
  const colors = stops.map(({ at, opacity }) => `rgba(0, 0, 0, ${opacity}) ${100 * at}%`)
  const maskImage = `linear-gradient(${colors.join(', ')})`
  return <div style={{ position: 'relative', width, height, maskImage }}>{children}</div>
}
