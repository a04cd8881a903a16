export const SAMPLE_ACCOUNTS = [
  { role: 'viewer', name: 'Mina', email: 'viewer@vorda.example', password: 'watch-it-all' },
  { role: 'creator', name: 'Jun', email: 'creator@vorda.example', password: 'make-it-all' },
] as const
