import { type AdultVerificationStart, AdultVerificationStartSchema } from '@/contract/adultVerification'
import { parsedUrl } from '@/rules/parsedUrl'
import { settings } from '@/settings'

/** The script of the identity-verification service. A path without a host is on the app's own website. */
export const NATIVE_PORTONE_SDK_URL = settings.identityScript

const ESCAPES: Readonly<Record<string, string>> = {
  '<': '\\u003c',
  '\u2028': '\\u2028',
  '\u2029': '\\u2029',
}

/** JSON that is safe inside a script element: it can't close the element or break a line. */
const scriptJson = (value: unknown) =>
  JSON.stringify(value).replace(/[<\u2028\u2029]/g, character => ESCAPES[character] ?? character)

const directive = (name: string, ...sources: readonly (string | undefined)[]) =>
  `${name} ${sources.filter(Boolean).join(' ') || "'none'"}`

function contentPolicy(nonce: string, sdk: string) {
  const sdkOrigin = parsedUrl(sdk)?.origin
  // Without a setting, the identity service has the origin of its script.
  const serviceOrigin = parsedUrl(settings.identityOrigin)?.origin ?? sdkOrigin
  return [
    directive('default-src'),
    directive('base-uri'),
    directive('object-src'),
    directive('script-src', `'nonce-${nonce}'`, sdkOrigin),
    directive('connect-src', serviceOrigin),
    directive('frame-src', serviceOrigin),
    directive('form-action', "'self'", 'https:'),
    directive('style-src', "'unsafe-inline'"),
    directive('img-src', 'data:', sdkOrigin, serviceOrigin),
  ].join('; ')
}

/**
 * The script that runs the identity check and posts the result to the app. A new window or an alert would
 * block the page, so either of them ends the check as incomplete.
 */
const pageScript = (request: object, sdk: string) => `
  var request = ${scriptJson(request)};
  function send(status, impUid) {
    var message = { status: status, merchantUid: request.merchantUid, impUid: impUid };
    window.ReactNativeWebView.postMessage(JSON.stringify(message));
  }
  function fail() {
    send('incomplete');
  }
  function finish(result) {
    var passed = result && result.success === true && !result.error_code &&
      result.merchant_uid === request.merchantUid &&
      typeof result.imp_uid === 'string' && /^[A-Za-z0-9._-]{8,128}$/.test(result.imp_uid);
    if (passed) send('complete', result.imp_uid);
    else fail();
  }
  function begin() {
    try {
      window.IMP.init(request.impCode);
      window.IMP.certification(request.certification, finish);
    } catch (error) {
      fail();
    }
  }
  window.open = function () {
    fail();
    return null;
  };
  window.alert = fail;
  var sdk = document.createElement('script');
  sdk.onload = begin;
  sdk.onerror = fail;
  sdk.src = ${scriptJson(sdk)};
  document.head.appendChild(sdk);
`

type Attempt = Pick<AdultVerificationStart, 'merchantUid' | 'impCode' | 'channelKey'>

/** Returns the HTML of the page that runs the identity check in the app. */
export function nativeVerificationHtml(attempt: Attempt, callback: string): string {
  const { merchantUid, impCode, channelKey } = attempt
  // `merchantUid` is inserted into the HTML below, so it must consist of letters, digits and underscores.
  // Each attempt has a new one, so it also serves as the script's nonce.
  if (!AdultVerificationStartSchema.shape.merchantUid.safeParse(merchantUid).success) {
    throw new Error('INVALID_VERIFICATION_ATTEMPT')
  }
  const { origin, pathname } = new URL(callback)
  const sdk = new URL(NATIVE_PORTONE_SDK_URL, origin).href
  const certification = {
    merchant_uid: merchantUid,
    ...(channelKey && { channelKey }),
    company: 'VORDA',
    popup: false,
    m_redirect_url: `${origin}${pathname}?vorda_merchant_uid=${merchantUid}`,
  }
  return `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta http-equiv="Content-Security-Policy" content="${contentPolicy(merchantUid, sdk)}">
</head>
<body><script nonce="${merchantUid}">${pageScript({ impCode, merchantUid, certification }, sdk)}</script></body>
</html>`
}
