import type { UploadPart, UploadSession } from '@/contract/uploads'
import { UploadError } from './UploadError'

type Receipts = readonly Pick<UploadPart, 'partNumber'>[]

const isSize = (size: number) => Number.isInteger(size) && size > 0

const uploadedPartNumbers = (receipts: Receipts) => new Set(receipts.map(receipt => receipt.partNumber))

/** Returns the numbers of the parts that have not been uploaded yet. */
export function missingParts(size: number, partSize: number, receipts: Receipts): number[] {
  if (!isSize(size) || !isSize(partSize)) throw new UploadError('Invalid upload size.')
  const uploadedParts = uploadedPartNumbers(receipts)
  const numbers = Array.from({ length: Math.ceil(size / partSize) }, (_, index) => index + 1)
  return numbers.filter(number => !uploadedParts.has(number))
}

/** Returns which bytes of the file a part contains. The last part may be shorter than `partSize`. */
export function uploadPartRange(size: number, partSize: number, partNumber: number) {
  const start = (partNumber - 1) * partSize
  return { start, length: Math.min(partSize, size - start) }
}

/** Returns how many bytes have been uploaded. */
export function uploadProgress(size: number, partSize: number, receipts: Receipts): number {
  let bytes = 0
  for (const number of uploadedPartNumbers(receipts)) {
    bytes += Math.max(0, Math.min(partSize, size - (number - 1) * partSize))
  }
  return Math.min(size, bytes)
}

export function uploadTransferPercent(
  size: number,
  transferred: number,
  status: UploadSession['status'] | null | undefined,
): number {
  const complete = status === 'PROCESSING' || status === 'READY'
  return complete ? 100 : Math.floor((transferred * 100) / size)
}
