/**
 * Whether the text is a link. Evidence of rights must be the id of a record instead, as anybody could open a
 * link.
 */
export const isSubmissionReferenceUrl = (text: string) => /^\s*(?:https?:\/\/|www\.)/i.test(text)
