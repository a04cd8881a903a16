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
