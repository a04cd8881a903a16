import fs from 'node:fs'
import { IncomingMessage, ServerResponse } from 'node:http'
import { Socket } from 'node:net'
import { sendFile } from './sendFile'

test('sends nothing when the client disconnects before the file is found', async () => {
  const request = new IncomingMessage(new Socket())
  const response = new ServerResponse(request)
  response.destroy()
  await sendFile(request, response, __filename, 'no-store')
  expect(response.headersSent).toBe(false)
})

test('fails when the file cannot be read to its end', async () => {
  const request = new IncomingMessage(new Socket())
  const read = fs.createReadStream
  jest
    .spyOn(fs, 'createReadStream')
    .mockImplementationOnce((...file) => read(...file).destroy(new Error('Disk error')))
  const sent = sendFile(request, new ServerResponse(request), __filename, 'no-store')
  await expect(sent).rejects.toThrow('Disk error')
})
