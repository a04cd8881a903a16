/** Converts a time in ms to an ISO date, and null to null. */
export const isoOrNull = (at: number | null) => (at === null ? null : new Date(at).toISOString())
