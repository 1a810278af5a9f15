import { deviceLanguages } from '#/platform/deviceLocales';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { languageInterfaceListQuery } from './core/api/languageInterfaceListQuery';

/** The interface language for a user who hasn't chosen one. */
export async function localizationBestLocale(): Promise<string> {
  try {
    const [best = 'en'] = deviceLanguages();
    // English is there without asking, so an English phone doesn't wait for the network.
    if (best === 'en') return best;
    const languages = await queryEnsure(languageInterfaceListQuery(), { networkMode: 'always' });
    return languages.some(({ iso }) => iso === best) ? best : 'en';
  } catch {
    return 'en';
  }
}
