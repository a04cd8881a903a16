/** A part of a date or a time as it is written: 07. */
export const twoDigits = (value: number | string) => String(value).padStart(2, '0')
