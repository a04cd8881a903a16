import { createStore } from '@/rules/createStore'

/** How high the notice above the tab bar is; pages leave that room at their end. */
export const noticeRoom = createStore(0)
