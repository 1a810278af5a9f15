import { useEffect } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { i18n } from '#/shared/localization/core/i18n';
import { noop } from '#/shared/other/core/noop';
import { languageInterfaceListQuery } from './core/api/languageInterfaceListQuery';
import { localizationLanguageChange } from './localizationLanguageChange';

/** Goes back to English when the exchange no longer offers the current language. */
export function useLocalizationGlobalHook(): void {
  const { data: languages } = useQuery(languageInterfaceListQuery());

  useEffect(() => {
    if (languages && !languages.some(({ iso }) => iso === i18n.language)) {
      localizationLanguageChange('en').catch(noop);
    }
  }, [languages]);
}
