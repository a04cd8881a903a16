/** Returns the number that remains after removing everything but digits, or 0 if there are no digits. */
export const parseDigits = (text: string): number => Number(text.replace(/\D/g, ''))
