// The app's own texts that come after the translation library has started.
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { i18n } from '#/shared/localization/core/i18n';
import { FORMAT_MISSING } from '../formatNumber';
import { localizationNotifyMissingKey } from '../localizationNotifyMissingKey';
import { localizationTextIsTranslated } from '../localizationTextIsTranslated';
import { type TranslationSet, translationsAreWhole, translationsComplete } from './translations';

const NAMESPACE = 'translation';

/** They go under those that are there, which may be newer ones from the exchange. */
export function lateTextsAdd(texts: TranslationSet): void {
  // English that is still being read will include them.
  if (devSettingsStore.getState().localizationEnabled && i18n.hasResourceBundle('en', NAMESPACE)) {
    i18n.addResourceBundle('en', NAMESPACE, texts, true, false);
  }
}

/** What a record doesn't tell of itself, such as its status, has no name. */
const isUntold = (key: string) => /\.(undefined|null)(\.|$)/.test(key);

let isRedrawDue = false;

/** A key that no loaded code names may yet have a text: the rest is fetched at once. */
export function missingKeyHandle(languages: readonly string[], namespace: string, key: string) {
  if (isUntold(key)) return;
  if (translationsAreWhole()) {
    localizationNotifyMissingKey(languages, namespace, key);
    return;
  }
  if (buildIsDevelopment()) console.warn(`No text has come with the code for "${key}"`);
  if (!isRedrawDue) {
    isRedrawDue = true;
    void translationsComplete().then(() => eventBusEmit('localizationReload'));
  }
}

/** Whether there are texts for other values: the last segment is one, or the last but one. */
function hasSiblings(key: string): boolean {
  const segments = key.split('.');
  const isBranch = (end: number) =>
    end >= 2 &&
    typeof i18n.getResource('en', NAMESPACE, segments.slice(0, end).join('.')) === 'object';
  return isBranch(segments.length - 1) || isBranch(segments.length - 2);
}

/**
 * What is drawn for a key without text: nothing, as long as the text may still come. A newer exchange
 * may also have statuses and kinds that this app has no word for.
 */
export function missingKeyText(key: string, defaultValue?: string): string {
  if (defaultValue !== undefined) return defaultValue;
  if (localizationTextIsTranslated(key)) return key;
  const isNote = /\.(desc|description|note|text)$/.test(key);
  if (isUntold(key)) return isNote ? '' : FORMAT_MISSING;
  if (!translationsAreWhole()) return '';
  if (!hasSiblings(key)) return key;
  return isNote ? '' : i18n.t('global.unknown');
}
