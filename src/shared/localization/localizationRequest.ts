import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envRegion } from '#/shared/env/utils/envRegion';
import { serveComposite } from './core/serveComposite';
import { type TranslationSet, translationsLoad } from './core/translations';
import { localizationObjectMerge } from './localizationObjectMerge';

export type LocalizationResponse = { data: TranslationSet; status: number };

/** Gives the translation library the texts of a language. It never fails: English stands in. */
export async function localizationRequest(
  _options: unknown,
  language: string,
  _payload: unknown,
  callback: (error: null, response: LocalizationResponse) => void,
): Promise<void> {
  callback(null, { data: await textsOf(language), status: 200 });
}

async function textsOf(language: string): Promise<TranslationSet> {
  if (!devSettingsStore.getState().localizationEnabled) {
    return {};
  }
  const { cdnUrl, id } = envRegion();
  const address = `${cdnUrl}/locales/mobile-${id}/${localizationWeblateLocale(language)}.json`;
  try {
    const remote = await serveComposite(address, [address]);
    const own = language === 'en' ? (await translationsLoad()).en : {};
    return localizationObjectMerge(own, remote);
  } catch {
    return (await translationsLoad()).en;
  }
}

/** The language as the files of texts name it. */
export function localizationWeblateLocale(language: string): string {
  return language === 'zh' ? 'zh_Hans' : language;
}
