/** A parameter's value as it is written in a link or a query, not decoded. */
export function linkingGetSearchParam(text: string, key: string): string | undefined {
  const tokens = text.split(/([&,=?])/);
  const index = tokens.indexOf(key);
  return index < 0 ? undefined : tokens[index + 2];
}
