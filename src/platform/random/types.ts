export interface Random {
  uuid(): string
  /** The SHA-256 digest of the text's UTF-8 bytes, in lower-case hexadecimal. */
  sha256(text: string): Promise<string>
}
