/** Validator of a conditional GET: the header value as received. */
export type HttpCondition = { tag: 'etag' | 'time'; value: string };

export function httpConditionEtag(value: string): HttpCondition {
  return { tag: 'etag', value };
}

function httpConditionTime(value: string): HttpCondition {
  return { tag: 'time', value };
}

export function httpConditionApply(
  condition: HttpCondition | undefined,
  headers: { set: (name: string, value: string) => unknown },
): void {
  if (!condition) return;
  // The value goes back exactly as it came, so the quotes that belong to an ETag must not be
  // stripped anywhere on the way.
  headers.set(condition.tag === 'etag' ? 'If-None-Match' : 'If-Modified-Since', condition.value);
}

export function httpConditionFromResponse(response: {
  headers: { get: (name: string) => string | null };
}): HttpCondition | undefined {
  const etag = response.headers.get('ETag');
  // Where both headers came, the ETag wins and the time is dropped. An empty header counts as a
  // missing one.
  if (etag) return httpConditionEtag(etag);

  const time = response.headers.get('Last-Modified');
  return time ? httpConditionTime(time) : undefined;
}
