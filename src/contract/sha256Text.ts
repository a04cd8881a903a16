import { z } from 'zod'

/** A SHA-256 digest as the service writes it. */
export const sha256Text = () => z.string().regex(/^[a-f0-9]{64}$/)
