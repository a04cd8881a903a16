import type { TextFunction } from '@/copy/inline'

/** What a button says that takes money. The price is written as the store writes it. */
export const payLabel = (price: string, t: TextFunction): string =>
  t(`Pay ${price}`, `${price} 결제`, `${price}を支払う`, {
    'zh-Hant': `支付 ${price}`,
    'zh-Hans': `支付 ${price}`,
    pt: `Pagar ${price}`,
    es: `Pagar ${price}`,
  })
