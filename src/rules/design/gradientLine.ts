/**
 * Returns the ends of a linear gradient for a CSS angle: 0 points up, 90 to the right. The line is long
 * enough for the corners of the box to have the end colours.
 */
export function gradientLine(width: number, height: number, degrees: number) {
  const angle = (degrees * Math.PI) / 180
  const [across, down] = [Math.sin(angle), -Math.cos(angle)]
  const half = (Math.abs(width * across) + Math.abs(height * down)) / 2
  return {
    x1: width / 2 - across * half,
    y1: height / 2 - down * half,
    x2: width / 2 + across * half,
    y2: height / 2 + down * half,
  }
}
