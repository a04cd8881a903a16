import type { TextFunction } from '@/copy/inline'

/** Returns the text of a button that starts a payment. `price` is a text from the store. */
export const payLabel = (price: string, t: TextFunction): string =>
  t(`Pay ${price}`, `${price} 결제`, `${price}を支払う`, {
    'zh-Hant': `支付 ${price}`,
    'zh-Hans': `支付 ${price}`,
    pt: `Pagar ${price}`,
    es: `Pagar ${price}`,
  })
