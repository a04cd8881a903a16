/**
 * Texts for the date of a post. `postTime` returns its age, such as "2 days ago", or the day if it is older
 * than a week. `shortDay` always returns the day.
 */
export { postedAt as postTime, shortDay } from '@/copy/labels'
