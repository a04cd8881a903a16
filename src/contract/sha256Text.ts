import { z } from 'zod'

/** A SHA-256 digest in lower-case hexadecimal. */
export const sha256Text = () => z.string().regex(/^[a-f0-9]{64}$/)
