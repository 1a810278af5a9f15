import { captureException } from '#/shared/capture/core/captureRuntime';

const reported = new Set<string>();

/** Reports a key without text, once in a run. */
export function localizationNotifyMissingKey(
  languages: readonly string[],
  namespace: string,
  key: string,
): void {
  if (reported.has(key)) return;
  reported.add(key);
  captureException(`Missing translation key "${key}"`, { key, languages, namespace });
}
