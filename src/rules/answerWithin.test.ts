import { answerWithin } from './answerWithin'

test('returns a result or error that arrives in time, and rejects when it is late', async () => {
  const late = new Error('late')
  const refused = new Error('refused')
  await expect(answerWithin(Promise.resolve('answer'), 10, late)).resolves.toBe('answer')
  await expect(answerWithin(Promise.reject(refused), 10, late)).rejects.toBe(refused)
  await expect(answerWithin(new Promise(() => {}), 10, late)).rejects.toBe(late)
})
