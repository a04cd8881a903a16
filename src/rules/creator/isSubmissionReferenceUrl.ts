/** Evidence is named by the id of its record; a link could open it to anybody. */
export const isSubmissionReferenceUrl = (text: string) => /^\s*(?:https?:\/\/|www\.)/i.test(text)
