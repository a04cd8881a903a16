import type { ServerResponse } from 'node:http'

const STYLE = `html{color-scheme:dark}body{margin:0;background:#0F0F0F;color:#fff;font:16px/1.5 -apple-system,BlinkMacSystemFont,Segoe UI,Roboto,Helvetica,Arial,sans-serif}main{max-width:640px;margin:auto;padding:32px 20px}
h1{font-size:24px}h2{font-size:17px;margin-top:32px}a{color:#FF9D5C}li{margin:12px 0}small{opacity:.7;display:block}
button,.choice{box-sizing:border-box;display:block;width:100%;min-height:48px;margin:8px 0;padding:10px 16px;border:0;border-radius:12px;
background:#1F1F22;color:#fff;font:inherit;text-align:left;text-decoration:none;cursor:pointer}button[aria-current]{outline:2px solid #FF9D5C}`

/** Sends one of the service's own pages. The title and the content are HTML. */
export function sendPage(response: ServerResponse, title: string, content: string) {
  response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' })
  response.end(`<!doctype html><html lang="en"><meta name="viewport" content="width=device-width">
<title>${title}</title><style>${STYLE}</style><main><h1>${title}</h1>${content}</main></html>`)
}
