import type { MmpEvent } from '@/contract/measurement'
import { parseMmpEvent } from './parseMmpEvent'

type Attributes = Record<string, unknown>

/** An event in the format of the measurement SDK. */
interface AirbridgeEvent {
  category: string
  semanticAttributes: Attributes
  customAttributes: Attributes
  value?: number
}

interface Mapping {
  category: string
  semantic?: Attributes
  custom?: Attributes
  value?: number
}

type Payload<Name extends MmpEvent['name']> = Extract<MmpEvent, { name: Name }>['payload']

function mapTopUp(category: string, payload: Payload<'coin_topup_completed'>): Mapping {
  const { amount, amountSource, coinAmount, currency, productId, store, transactionId } = payload
  return {
    category,
    semantic: {
      currency,
      transactionID: transactionId,
      inAppPurchased: true,
      products: [{ productID: productId, quantity: 1, price: amount, currency }],
    },
    custom: { coin_amount: coinAmount, store, amount_source: amountSource },
    value: amount,
  }
}

function mapPlayback(name: string, payload: Payload<'playback_started'>): Mapping {
  const { activeSeconds, contentId, contentType, durationSeconds, episodeId, sessionId, workId } = payload
  return {
    category: `vorda_${name}`,
    custom: {
      work_id: workId,
      content_id: contentId,
      content_type: contentType,
      session_id: sessionId,
      active_seconds: activeSeconds,
      ...(episodeId !== undefined && { episode_id: episodeId }),
      ...(durationSeconds !== undefined && { duration_seconds: durationSeconds }),
    },
  }
}

const mapAccount = (category: string, { method }: Payload<'login_completed'>): Mapping => ({
  category,
  custom: { auth_method: method },
})

function mappingOf({ name, payload }: MmpEvent): Mapping {
  switch (name) {
    case 'signup_completed':
      return mapAccount('airbridge.user.signup', payload)
    case 'login_completed':
      return mapAccount('airbridge.user.signin', payload)
    case 'content_viewed':
      return {
        category: 'airbridge.ecommerce.product.viewed',
        semantic: {
          products: [{ productID: payload.contentId ?? payload.episodeId ?? payload.workId, quantity: 1 }],
        },
        custom: { work_id: payload.workId, content_type: payload.contentType },
      }
    case 'checkout_started':
      return {
        category: 'airbridge.initiateCheckout',
        semantic: { products: [{ productID: payload.productId, quantity: 1 }] },
        custom: { coin_amount: payload.coinAmount, store: payload.store },
      }
    case 'coin_topup_completed':
      return mapTopUp('airbridge.ecommerce.order.completed', payload)
    case 'coin_topup_refunded':
      return mapTopUp('airbridge.ecommerce.order.canceled', payload)
    case 'episode_rented':
      return {
        category: 'airbridge.spendCredits',
        semantic: { transactionID: payload.transactionId },
        custom: {
          work_id: payload.workId,
          episode_id: payload.episodeId,
          coin_amount: payload.coinAmount,
        },
      }
    case 'playback_started':
    case 'playback_completed':
      return mapPlayback(name, payload)
  }
}

export function toAirbridgeEvent(value: unknown): AirbridgeEvent {
  const event = parseMmpEvent(value)
  if (!event) throw new TypeError('Invalid MMP event')
  const { category, semantic = {}, custom, value: eventValue } = mappingOf(event)
  return {
    category,
    semanticAttributes: semantic,
    customAttributes: {
      vorda_event_id: event.eventId,
      vorda_event_version: event.version,
      vorda_environment: event.environment,
      ...custom,
    },
    ...(eventValue !== undefined && { value: eventValue }),
  }
}
