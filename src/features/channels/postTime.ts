/** The date of a post: `postTime` returns its age, `shortDay` its day. */
export { postedAt as postTime, shortDay } from '@/copy/labels'
