const DAY = 86_400_000

/** Where the service counts its days unless an account has a zone of its own. */
export const SERVICE_ZONE = 'Asia/Seoul'

export function isZone(name: string): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }))
  } catch {
    return false // the name of no zone
  }
}

/** The calendar day of a moment in a zone. */
export function dayIn(timeZone: string, now: number) {
  const clock = new Date(now).toLocaleString('sv-SE', { timeZone }).replace(' ', 'T')
  const ahead = Date.parse(`${clock}Z`) - Math.floor(now / 1000) * 1000
  const number = Math.floor((now + ahead) / DAY)
  return {
    number,
    name: new Date(number * DAY).toISOString().slice(0, 10),
    /** When so many days are over, of which this is the first. */
    endsAfter: (days: number) => (number + days) * DAY - ahead,
  }
}
