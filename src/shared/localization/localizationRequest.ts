import { chunksBringTexts } from '#/platform/chunkTexts';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { envRegion } from '#/shared/env/utils/envRegion';
import { getEtag } from './core/localizationCache';
import { serveComposite, textsRedraw } from './core/serveComposite';
import { type TranslationSet, translationsLoad, translationsWhenWhole } from './core/translations';
import { localizationObjectMerge } from './localizationObjectMerge';

type LocalizationResponse = { data: TranslationSet; status: number };

/** Gives the translation library the texts of a language. It never fails: English stands in. */
export async function localizationRequest(
  _options: unknown,
  language: string,
  _payload: unknown,
  callback: (error: null, response: LocalizationResponse) => void,
): Promise<void> {
  callback(null, { data: await textsOf(language), status: 200 });
}

let isNewerAsked = false;

/** The app ships the English texts, so that its first start needn't wait for newer ones. */
async function newerShow(address: string): Promise<void> {
  const own = await translationsWhenWhole();
  const remote = await serveComposite(address, [address]).catch(() => ({}));
  const isNew = JSON.stringify(localizationObjectMerge(own, remote)) !== JSON.stringify(own);
  if (isNew) await textsRedraw();
}

async function textsOf(language: string): Promise<TranslationSet> {
  if (!devSettingsStore.getState().localizationEnabled) return {};
  // A page of the development server has the newest itself: what was downloaded would hide a change.
  if (language === 'en' && !chunksBringTexts()) return (await translationsLoad()).en;
  const { cdnUrl, id } = envRegion();
  const address = `${cdnUrl}/locales/mobile-${id}/${localizationWeblateLocale(language)}.json`;
  try {
    if (language !== 'en') return await serveComposite(address, [address]);
    if (!isNewerAsked && !getEtag(address).data) {
      isNewerAsked = true;
      void newerShow(address);
      return (await translationsLoad()).en;
    }
    const newer = await serveComposite(address, [address]);
    // Read last: more of them may have come in the meantime.
    return localizationObjectMerge((await translationsLoad()).en, newer);
  } catch {
    return (await translationsLoad()).en;
  }
}

/** The language as the files of texts name it. */
function localizationWeblateLocale(language: string): string {
  return language === 'zh' ? 'zh_Hans' : language;
}
