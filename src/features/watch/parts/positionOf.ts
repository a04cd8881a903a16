import type { VideoPlayer } from '@/platform/video'

/**
 * Returns the player's position in seconds. Components use this instead of `player.currentTime`, which React
 * Compiler would read at each render. On phones, each read blocks the script until the main thread answers.
 */
export const positionOf = (player: VideoPlayer): number => player.currentTime
