import type { EnumValue } from '#/shared/other/core/EnumValue';

const UtmParam = {
  Campaign: 'utm_campaign',
  Content: 'utm_content',
  Medium: 'utm_medium',
  Source: 'utm_source',
  Term: 'utm_term',
} as const;
type UtmParam = EnumValue<typeof UtmParam>;

export function utmParams(): UtmParam[] {
  return Object.values(UtmParam);
}

/** The UTM parameters that a link carries, without empty ones. Takes relative links too. */
export function utmFromLink(link: string): Partial<Record<UtmParam, string>> {
  const query = /^[^?#]*\?([^#]*)/.exec(link)?.[1];
  const parameters = new URLSearchParams(query);
  const found = utmParams().map((name) => [name, parameters.get(name)] as const);
  return Object.fromEntries(found.filter(([, value]) => value));
}
