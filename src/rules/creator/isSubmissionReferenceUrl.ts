/** True when the text is a link. Links are refused as evidence of rights, because anybody could open them. */
export const isSubmissionReferenceUrl = (text: string) => /^\s*(?:https?:\/\/|www\.)/i.test(text)
