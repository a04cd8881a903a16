import { waitFor } from '@testing-library/react-native'
import { readSecureDraft, saveSecureDraft } from '@/client/drafts'
import { createFormStore } from '@/design/forms/createFormStore'
import { endSession, knowSession } from './sessionEnds'

const letters = createFormStore<null, string, { id: string }>(() => '')

const written = async (viewerId: string) => [
  await readSecureDraft(`comment:${viewerId}:e1`),
  letters.find(`${viewerId} support`, null).get().value,
]

async function write(viewerId: string) {
  await saveSecureDraft(`comment:${viewerId}:e1`, 'What a twist')
  letters.find(`${viewerId} support`, null).change(() => 'No sound')
}

test('deletes drafts when their writer signs out, not when the session expires or another viewer signs in', async () => {
  knowSession('mina')
  await write('mina')
  knowSession(null)
  knowSession('jun')
  await write('jun')
  endSession()
  knowSession(null)
  await waitFor(async () => expect(await written('jun')).toEqual([null, '']))
  expect(await written('mina')).toEqual(['What a twist', 'No sound'])

  knowSession('mina')
  endSession()
  await waitFor(async () => expect(await written('mina')).toEqual([null, '']))
})
