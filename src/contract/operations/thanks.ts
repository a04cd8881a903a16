/*
 * Declares the endpoints for adult verification and for sending thanks and reading their receipts.
 * Completing or declaring a verification answers with the same status schema as the status read,
 * so a caller can use the result without another request.
 */
import {
  adultVerificationCompleteInput,
  adultVerificationDeclarationInput,
  AdultVerificationStartSchema,
  AdultVerificationStatusSchema,
} from '../adultVerification'
import { lazySchema } from '../lazySchema'
import { empty } from '../queries'
import { policy, thanksInput, ThanksReceiptSchema } from '../thanks'
import { listOf } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * Allows the policy read to answer null. Calling `nullable()` inside the callback puts off
 * touching the imported schema.
 */
const policyOrNull = lazySchema(() => policy.nullable())

/**
 * createThanks is the one entry marked with `idempotency`. retryThanksMessage instead addresses an
 * existing receipt by its id and sends no data.
 */
export const thanksOperations = defineOperations({
  adultVerificationStatus: ['GET', 'beta/adult-verification', 'A03', AdultVerificationStatusSchema],
  startAdultVerification: ['POST', 'beta/adult-verification/start', 'A03', AdultVerificationStartSchema],
  completeAdultVerification: [
    'POST',
    'beta/adult-verification/complete',
    'A03',
    AdultVerificationStatusSchema,
    adultVerificationCompleteInput,
  ],
  declareAdultVerification: [
    'POST',
    'beta/adult-verification/declare',
    'A03',
    AdultVerificationStatusSchema,
    adultVerificationDeclarationInput,
  ],

  thanksPolicy: ['GET', 'beta/thanks-policy', 'C10', policyOrNull],
  thanksHistory: ['GET', 'beta/thanks', 'C10', listOf(ThanksReceiptSchema)],
  createThanks: ['POST', 'beta/thanks', 'C10', ThanksReceiptSchema, thanksInput, { idempotency: 'body' }],
  thanksReceipt: ['GET', 'beta/thanks/:id', 'C10', ThanksReceiptSchema],
  retryThanksMessage: ['POST', 'beta/thanks/:id/message', 'C10', ThanksReceiptSchema, empty],
})
