export const isoOrNull = (at: number | null) => (at === null ? null : new Date(at).toISOString())
