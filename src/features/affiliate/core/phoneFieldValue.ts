type PhoneFieldValue = {
  country: string;
  prefix: string;
  /** Without the prefix. */
  phoneNumber: string;
  raw: string;
};

/** Reads a typed number by the longest dialling prefix that it starts with; of equals, the first. */
export function phoneFieldValueUpdate(
  raw: string,
  defaultCountry: { countryCode: string } | undefined,
  prefixes: Record<string, string> | undefined,
): PhoneFieldValue | undefined {
  const entries = Object.entries(prefixes ?? {});
  const [first] = entries;
  if (!first || (raw === '' && !defaultCountry)) return undefined;
  const found =
    raw === ''
      ? entries.find(([country]) => country === defaultCountry?.countryCode)
      : entries
          .filter(([, prefix]) => raw.startsWith(prefix))
          .sort(([, a], [, b]) => b.length - a.length)[0];
  const [country, prefix] = found ?? first;
  return { country, prefix, phoneNumber: found ? raw.slice(prefix.length) : '', raw };
}
