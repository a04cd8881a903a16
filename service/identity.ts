/** Path of the simulated identity service's script. */
export const IDENTITY_SCRIPT_PATH = '/identity/sdk.js'

/** Result of a simulated identity check. It is part of the check's id, as in `imp_adult_1`. */
export type IdentityCheckResult = 'adult' | 'minor'

export const identityCheckResultOf = (impUid: string): IdentityCheckResult | null => {
  const result = /^imp_(adult|minor)_\d+$/.exec(impUid)?.[1]
  return result === 'adult' || result === 'minor' ? result : null
}

/**
 * Simulates the identity service: the tester chooses how the check ends. Like the real one, it calls `done`
 * inside an iframe and otherwise redirects to `m_redirect_url`.
 */
export const identityScript = `
window.IMP = {
  init: function () {},
  certification: function (request, done) {
    var choices = [
      ['I am 19 or older', { success: true, imp_uid: 'imp_adult_' + Date.now() }],
      ['I am under 19', { success: true, imp_uid: 'imp_minor_' + Date.now() }],
      ['The phone is not mine', { success: false, imp_uid: 'imp_none_' + Date.now(), error_code: 'FAILED' }],
      ['Cancel the check', { success: false, imp_uid: 'imp_none_' + Date.now(), error_msg: 'Cancelled' }],
    ];
    function finish(result) {
      result.merchant_uid = request.merchant_uid;
      if (window.parent !== window) return done(result);
      location.href = request.m_redirect_url + '&' + new URLSearchParams(result);
    }
    document.body.style.cssText = 'margin:0;padding:20px;background:#0F0F0F;color:#fff;font:16px/1.5 -apple-system,BlinkMacSystemFont,Segoe UI,Roboto,Helvetica,Arial,sans-serif';
    var title = document.createElement('p');
    title.textContent = 'This pretend service takes your word for it.';
    document.body.append(title);
    choices.forEach(function (choice) {
      var button = document.createElement('button');
      button.textContent = choice[0];
      button.style.cssText = 'display:block;width:100%;min-height:48px;margin:8px 0;padding:10px 16px;border:0;' +
        'border-radius:12px;background:#1F1F22;color:inherit;font:inherit;text-align:left';
      button.onclick = function () { finish(choice[1]); };
      document.body.append(button);
    });
  },
};
`
