import { File, Paths } from 'expo-file-system'
import { nativePhone } from '../fixtures/nativePhone'
import { filePicker, type PickedFile } from './index'

/** Lets the viewer choose a file of six bytes. */
function chooseFile() {
  const original = new File(Paths.document, 'ferry.mp4')
  original.write(new Uint8Array([1, 2, 3, 4, 5, 6]))
  const file = { uri: original.uri, name: 'ferry.mp4', mimeType: 'video/mp4', size: 6, lastModified: 0 }
  nativePhone.pickedFiles = { canceled: false, assets: [file] }
  return original
}

test('uploads the whole file that the viewer chose, also after its original was deleted', async () => {
  const original = chooseFile()
  const file = await filePicker.pick(['video/*'])
  if (!file) throw new Error('No file')
  expect(file).toMatchObject({ name: 'ferry.mp4', type: 'video/mp4', size: 6 })
  original.delete()
  expect([...(await filePicker.read(file.uri, 0, 4))]).toEqual([1, 2, 3, 4])
  expect([...(await filePicker.read(file.uri, 4, 4))]).toEqual([5, 6])

  // The request reads these fields of the part. The cast is needed because only `append` is replaced.
  const append = jest.fn()
  filePicker.appendToForm({ append } as unknown as FormData, 'file', file, 'video/mp4')
  const [field, part] = append.mock.calls[0]
  expect([field, part.name, part.type]).toEqual(['file', 'ferry.mp4', 'video/mp4'])
  expect([...(await part.bytes())]).toEqual([1, 2, 3, 4, 5, 6])

  filePicker.deleteCopy(file.uri)
  expect(new File(file.uri).exists).toBe(false)
})

test('returns no file when the viewer closes the picker', async () => {
  nativePhone.pickedFiles = { canceled: true, assets: null }
  expect(await filePicker.pick(['image/*'])).toBeNull()
})

test('fails when the app refuses the chosen file', async () => {
  chooseFile()
  const refuse = ({ size }: PickedFile) => {
    if (size === 6) throw new Error('Too large')
  }
  await expect(filePicker.pick(['video/*'], refuse)).rejects.toThrow('Too large')
})
