import type { FadeProps } from './types'

export function Fade({ width, height, stops, children }: FadeProps) {
  const colors = stops.map(({ at, opacity }) => `rgba(0, 0, 0, ${opacity}) ${100 * at}%`)
  const maskImage = `linear-gradient(${colors.join(', ')})`
  return <div style={{ position: 'relative', width, height, maskImage }}>{children}</div>
}
