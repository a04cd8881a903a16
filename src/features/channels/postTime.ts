/** When a post was written: how long ago, or on which day. */
export { postedAt as postTime, shortDay } from '@/copy/labels'
