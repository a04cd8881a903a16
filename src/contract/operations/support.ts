/*
 * Declares the support endpoints, where opening a case, reading it and adding a message all answer
 * with SupportCaseSchema, so one handler can process the three results.
 */
import { messageInput, supportInput } from '../consumerInputs'
import { SupportCaseSchema, SupportInboxSchema } from '../support'
import { defineOperations } from './defineOperations'

export const supportOperations = defineOperations({
  supportInbox: ['GET', 'support', 'C11', SupportInboxSchema],
  createSupportCase: ['POST', 'support', 'C11', SupportCaseSchema, supportInput],
  supportCase: ['GET', 'support/:id', 'C11', SupportCaseSchema],
  supportMessage: ['POST', 'support/:id/messages', 'C11', SupportCaseSchema, messageInput],
})
