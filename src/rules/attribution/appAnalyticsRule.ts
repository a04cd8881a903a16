export type AppAnalyticsRule = 'explicit' | 'notice'

/**
 * Countries where the app may measure its use only after the viewer has agreed: the European Economic Area
 * and a few others.
 */
export const EXPLICIT_CONSENT_REGIONS: ReadonlySet<string> = new Set(
  `AT BE BG HR CY CZ DK EE FI FR DE GR HU IE IT LV LT LU MT NL PL PT RO SK SI ES SE
   IS LI NO
   CH CN GB BR`.split(/\s+/),
)

/**
 * Matches the time zones of `EXPLICIT_CONSENT_REGIONS`. All zones that start with "Europe/" match, except
 * those listed here.
 */
const EXPLICIT_TIME_ZONE = new RegExp(
  [
    'Europe/(?!(?:Istanbul|Moscow|Kaliningrad|Samara|Volgograd|Saratov|Ulyanovsk|Astrakhan|Kirov|Minsk|Kiev|Kyiv|Simferopol|Chisinau|Belgrade|Sarajevo|Skopje|Podgorica|Tirane)$)',
    'Atlantic/(?:Reykjavik|Canary|Madeira|Azores|Faroe)$',
    'Asia/(?:Shanghai|Urumqi|Chongqing|Harbin|Kashgar)$',
    'America/(?:Sao_Paulo|Bahia|Fortaleza|Recife|Belem|Manaus|Cuiaba|Campo_Grande|Porto_Velho|Boa_Vista|Rio_Branco|Araguaina|Maceio|Santarem|Noronha|Eirunepe)$',
    'Arctic/Longyearbyen$',
  ]
    .map(zone => `^${zone}`)
    .join('|'),
)

const textOf = (value: unknown) => (typeof value === 'string' ? value : '')

/**
 * Returns "explicit" if the viewer must agree before the app measures its use. Also checks the time zone,
 * because the viewer may not be in the region that is set on the phone.
 */
export function appAnalyticsRule(region: unknown, timeZone: unknown): AppAnalyticsRule {
  const explicit =
    EXPLICIT_TIME_ZONE.test(textOf(timeZone)) || EXPLICIT_CONSENT_REGIONS.has(textOf(region).toUpperCase())
  return explicit ? 'explicit' : 'notice'
}
