/** Where the device remembers that a viewer is still to be told of the reward. The store takes few characters. */
export const noticeKey = (viewerId: string): string =>
  `vorda_app_reward_notice_v1.${Array.from(viewerId, character => character.codePointAt(0)?.toString(16)).join('_')}`
