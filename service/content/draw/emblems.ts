/**
 * The channels' profile pictures: SVG drawings of 200 by 200 units, each with the CSS background `ground`.
 */
export const emblems: Record<string, { ground: string; drawing: string }> = {
  'lantern-row': {
    ground: 'radial-gradient(circle at 50% 58%, #b4502a, #3a1620 75%)',
    drawing: `<path d="M100 26v24" stroke="#ffdf9e" stroke-width="5"/><rect x="78" y="48" width="44" height="9" rx="4" fill="#ffdf9e"/>
      <path d="M72 62h56q20 38 0 76H72q-20-38 0-76Z" fill="#ffc558"/><path d="M88 62q-9 38 0 76M112 62q9 38 0 76" stroke="#b4502a" stroke-width="4" fill="none"/>
      <rect x="78" y="143" width="44" height="9" rx="4" fill="#ffdf9e"/><path d="M100 152v24" stroke="#ffdf9e" stroke-width="5"/>`,
  },
  'ninth-floor': {
    ground: '#f2c51d',
    drawing: `<text x="100" y="148" text-anchor="middle" font-family="Bebas Neue" font-weight="700" font-size="150" fill="#17130a">9F</text>`,
  },
  'salt-and-iron': {
    ground: '#15191c',
    drawing: `<path d="M100 34 160 100 100 166 40 100Z" fill="none" stroke="#e8ecec" stroke-width="9"/><path d="M40 100h120" stroke="#c8401f" stroke-width="9"/><path d="M100 34v66" stroke="#e8ecec" stroke-width="9"/>`,
  },
  moonwell: {
    ground: 'linear-gradient(#12243a, #0a3a40)',
    drawing: `<circle cx="100" cy="78" r="40" fill="#f6e3b0"/><circle cx="118" cy="68" r="34" fill="#122a3c"/>
      <path d="M38 128q62 26 124 0M50 146q50 20 100 0M66 163q34 12 68 0" stroke="#f6e3b0" stroke-width="6" fill="none" stroke-linecap="round"/>`,
  },
  'odd-socks': {
    ground: '#ff7d5c',
    drawing: `<g stroke-linejoin="round"><path d="M52 40h34v62q0 10 10 16l12 8q12 10 2 22t-24 4L62 132q-10-8-10-20Z" fill="#fff4dc"/><path d="M52 54h34M52 70h34" stroke="#2b4a8a" stroke-width="9"/>
      <path d="M114 44h34v62q0 10 10 16l10 6q12 10 2 22t-22 4l-24-18q-10-8-10-20Z" fill="#2b4a8a"/><g fill="#ffd23e"><circle cx="124" cy="62" r="6"/><circle cx="139" cy="78" r="6"/><circle cx="125" cy="96" r="6"/><circle cx="148" cy="134" r="6"/></g></g>`,
  },
  'after-bell': {
    ground: '#25614f',
    drawing: `<g fill="none" stroke="#fdfbee" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"><path d="M58 136q14-14 14-48 0-32 28-32t28 32q0 34 14 48Z"/><path d="M100 56V42M88 150q12 12 24 0"/><path d="M40 70q-8 14-4 30M160 70q8 14 4 30" stroke="#ffd76a"/></g>`,
  },
  'static-hour': {
    ground: '#0c0f12',
    drawing: Array.from({ length: 13 }, (_, row) => {
      const half = Math.sqrt(Math.max(0, 62 ** 2 - (row * 10 - 60) ** 2))
      const shift = [0, 5, -9, 0, 14, -4, 0, 22, -15, 3, 0, 8, 0][row] ?? 0
      return `<rect x="${100 - half + shift}" y="${37 + row * 10}" width="${half * 2}" height="5.5" fill="${row === 7 ? '#ff3b2f' : '#bdf5e6'}"/>`
    }).join(''),
  },
  'two-umbrellas': {
    ground: 'linear-gradient(135deg, #6a55c9, #e0527d)',
    drawing: `<g stroke="#fff" stroke-width="6" fill="none" stroke-linecap="round"><path d="M76 92v54q0 12-11 12t-11-11"/><path d="M128 78v70q0 12 11 12t11-11"/></g>
      <path d="M30 94q6-46 46-46t46 46q-12-10-23 0-11-10-23 0-12-10-23 0-11-10-23 0Z" fill="#fff"/><path d="M82 80q6-46 46-46t46 46q-12-10-23 0-11-10-23 0-12-10-23 0-11-10-23 0Z" fill="#ffd0dd" opacity=".92"/>`,
  },
}

export const logoHtml = ({ ground, drawing }: { ground: string; drawing: string }, size: number) =>
  `<!doctype html><body style="margin: 0"><div style="width: ${size}px; height: ${size}px; background: ${ground}"><svg viewBox="0 0 200 200" width="${size}" height="${size}">${drawing}</svg></div></body>`
