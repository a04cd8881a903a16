/**
 * Whether the text is a link. Evidence must be named by the id of its record, as anybody could open a link.
 */
export const isSubmissionReferenceUrl = (text: string) => /^\s*(?:https?:\/\/|www\.)/i.test(text)
