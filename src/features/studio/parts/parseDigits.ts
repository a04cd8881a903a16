/** Returns the number that the digits of a text form, or 0 without digits. */
export const parseDigits = (text: string): number => Number(text.replace(/\D/g, ''))
