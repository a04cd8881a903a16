/** Whether a title in large letters would break within a word where a picture should be. */
export const hasLongWord = (title: string | undefined): boolean => /[a-zà-ÿ]{9}/i.test(title ?? '')
