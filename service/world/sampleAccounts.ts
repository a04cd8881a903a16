export const SAMPLE_ACCOUNTS = [
  { role: 'viewer', name: 'Mina', email: 'viewer@vorda.example', password: 'watch-it-all' },
  { role: 'creator', name: 'Jun', email: 'creator@vorda.example', password: 'make-it-all' },
] as const

/** The accounts as `npm start` and the service's own pages show them. */
export const SAMPLE_SIGN_INS = SAMPLE_ACCOUNTS.map(one => `${one.email} / ${one.password}`).join(' or ')
