/** One prompt for each viewer and attendance day. */
export const attendancePromptKey = (viewerId: string, day: string): string =>
  `attendance-prompt:${viewerId}:${day}`
