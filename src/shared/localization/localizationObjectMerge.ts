import { isRecord } from '#/shared/other/core/isRecord';

type PlainRecord = Record<string, unknown>;

/** Lays `over` on `base`: records merge, everything else is replaced. Changes neither. */
export function localizationObjectMerge<B extends PlainRecord, O extends PlainRecord>(
  base: B,
  over: O,
): B & O {
  const merged: PlainRecord = { ...base };
  for (const [key, value] of Object.entries(over)) {
    const below = Object.hasOwn(base, key) ? base[key] : undefined;
    merged[key] =
      isRecord(below) && isRecord(value) ? localizationObjectMerge(below, value) : value;
  }
  return merged as B & O;
}
