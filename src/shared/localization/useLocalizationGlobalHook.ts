import { useEffect } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { i18n } from '#/shared/localization/core/i18n';
import { noop } from '#/shared/other/core/noop';
import { languageInterfaceListQuery } from './core/api/languageInterfaceListQuery';
import { translationsComplete } from './core/translations';
import { localizationLanguageChange } from './localizationLanguageChange';

/** Time for the first screen to be filled before the texts that it doesn't show are fetched. */
const COMPLETE_DELAY = 3_000;

/** Fetches the remaining texts; goes back to English when the current language is no longer offered. */
export function useLocalizationGlobalHook(): void {
  const { data: languages } = useQuery(languageInterfaceListQuery());

  useEffect(() => {
    const timer = setTimeout(translationsComplete, COMPLETE_DELAY);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (languages && !languages.some(({ iso }) => iso === i18n.language)) {
      localizationLanguageChange('en').catch(noop);
    }
  }, [languages]);
}
