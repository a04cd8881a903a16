/** The number that the digits of a text make; an emptied text is 0. */
export const digitsOf = (text: string): number => Number(text.replace(/\D/g, ''))
