/**
 * The secure-storage key that remembers whether a viewer still has to see the reward notice. Such keys allow
 * few characters, so the id is encoded.
 */
export const noticeKey = (viewerId: string): string =>
  `vorda_app_reward_notice_v1.${Array.from(viewerId, character => character.codePointAt(0)?.toString(16)).join('_')}`
