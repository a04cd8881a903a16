import { z } from 'zod'

/** A SHA-256 digest in lower-case hexadecimal. */
export const sha256Schema = () => z.string().regex(/^[a-f0-9]{64}$/)
