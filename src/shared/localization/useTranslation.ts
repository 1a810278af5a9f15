import { useContext, useMemo, useSyncExternalStore } from 'react';
import { i18n } from '#/shared/localization/core/i18n';
import { TranslationContext } from './LocalizationContext';
import { type Translator, t } from './t';

export type Translation = {
  /** A new function whenever the language or its texts change. */
  t: Translator;
  language: string;
};

/** The translator for components: `const { t } = useTranslation()`. */
export function useTranslation(): Translation {
  // The root provider renews its value when texts were loaded anew.
  const texts = useContext(TranslationContext);
  const language = useSyncExternalStore(languageSubscribe, languageGet);
  return useMemo(() => translationMake(language, texts), [language, texts]);
}

// Everything drawn is remembered by what it is made of, so new texts need a new translator.
function translationMake(language: string, _texts: unknown): Translation {
  return { language, t: (key, values) => t(key, values) };
}

function languageSubscribe(listener: () => void) {
  i18n.on('languageChanged', listener);
  return () => i18n.off('languageChanged', listener);
}

/** The current interface language; "en" before the texts are there. */
export function languageGet(): string {
  return i18n.language ?? 'en';
}
