/** A value as one segment of a path. An empty one fails with `message`. */
export function pathSegmentEncode(value: string | undefined, message: string): string {
  if (!value?.trim()) throw new Error(message);
  // Encoding leaves these as they are, and an address takes them as steps to another endpoint.
  if (value === '.' || value === '..') throw new Error(`Path parameter must not be "${value}"`);
  return encodeURIComponent(value);
}

/** Fills the ":name" segments of a path template. */
export function fillPath(
  template: string,
  values: Readonly<Record<string, string | number>>,
): string {
  return template.replace(/:([A-Za-z0-9_]+)/g, (_, name: string) =>
    pathSegmentEncode(
      values[name]?.toString(),
      `fillPath: path parameter ":${name}" of "${template}" must be a non-empty string`,
    ),
  );
}
