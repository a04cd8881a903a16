/**
 * URL schemes of the mobile carriers' identity apps. The page of the identity check may open no other apps.
 */
const CARRIER_SCHEMES = ['tauthlink', 'ktauthexternalcall', 'upluscorporation']

const INTENT = 'intent:'
const DETAILS = '#Intent;'
const END = ';end'

/**
 * Converts an Android `intent:` URL to a plain URL with the scheme that the intent names. Returns null if
 * that fails.
 */
function intentUrl(url: string): string | null {
  const detailsIndex = url.indexOf(DETAILS)
  if (detailsIndex < 0 || !url.endsWith(END)) return null
  const items = url.slice(detailsIndex + DETAILS.length, -END.length).split(';')
  const [scheme, ...repeated] = items.filter(item => item.startsWith('scheme='))
  return scheme === undefined || repeated.length > 0
    ? null
    : `${scheme.slice('scheme='.length)}:${url.slice(INTENT.length, detailsIndex)}`
}

/** Returns the URL that opens a carrier's app, or null for any other URL. */
export function nativeVerificationExternalUrl(url: string): string | null {
  const address = url.startsWith(INTENT) ? intentUrl(url) : url
  if (address === null || !/^[!-\uffff]+$/.test(address)) return null
  const [scheme = ''] = address.split(':', 1)
  return address.includes(':') && CARRIER_SCHEMES.includes(scheme) ? address : null
}
