import type { EnumValue } from '#/shared/other/core/EnumValue';
import { storage, storageExisted } from '#/shared/other/utils/storage/storage';
import { BUILD_VERSION } from './buildInfo';

export const EnvVersionCompareResult = { GreaterThan: 0, Equal: 1, LessThan: 2 } as const;
export type EnvVersionCompareResult = EnumValue<typeof EnvVersionCompareResult>;

const KEY = 'appVersion';
/** The last version that didn't store itself. */
const VERSION_BEFORE_KEY = '3.83.0';

let previous: string | undefined;

/** The running version. */
export function envVersionGet(): string {
  return BUILD_VERSION;
}

/** The version of the last launch; the same for the whole life of the process. */
export function envVersionGetPrevious(): string {
  previous ??= storage.getString(KEY) ?? VERSION_BEFORE_KEY;
  return previous;
}

/** Whether this is the first launch after an update. Also remembers the running version. */
export function envVersionShouldNotify(): boolean {
  const version = envVersionGet();
  // Read before the write below replaces it.
  const isUpdated = envVersionGetPrevious() !== version;
  storage.set(KEY, version);
  return storageExisted() && isUpdated;
}

/** Compares dotted versions part by part, as numbers; what is missing or no number counts 0. */
export function envVersionCompare(a: string, b: string): EnvVersionCompareResult {
  const [partsA, partsB] = [a.split('.'), b.split('.')];
  for (let index = 0; index < Math.max(partsA.length, partsB.length); index += 1) {
    const difference = partRead(partsA[index]) - partRead(partsB[index]);
    if (difference > 0) return EnvVersionCompareResult.GreaterThan;
    if (difference < 0) return EnvVersionCompareResult.LessThan;
  }
  return EnvVersionCompareResult.Equal;
}

export function envVersionLessThan(a: string, b: string): boolean {
  return envVersionCompare(a, b) === EnvVersionCompareResult.LessThan;
}

function partRead(part = ''): number {
  return Number.parseInt(part, 10) || 0;
}
