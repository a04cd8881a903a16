/** Returns the path of an episode's watch screen. */
export const watchPath = (id: string): string => `/watch/${encodeURIComponent(id)}`
