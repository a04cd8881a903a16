export interface Mail {
  to: string
  subject: string
  link: string
  sentAt: string
}

/** Stores the e-mails that the service would send, newest first. */
export function createMailbox() {
  const mails: Mail[] = []
  return {
    mails: mails as readonly Mail[],
    put: (mail: Omit<Mail, 'sentAt'>) => void mails.unshift({ ...mail, sentAt: new Date().toISOString() }),
    empty: () => void mails.splice(0),
  }
}

export type Mailbox = ReturnType<typeof createMailbox>
