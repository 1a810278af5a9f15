import { createContext, type ReactNode, useEffect, useState } from 'react';
import { useEvent } from '#/shared/eventbus/useEvent';
import { i18n } from '#/shared/localization/core/i18n';
import { localizationDateUpdate } from './localizationDateUpdate';
import { languageGet, type Translator, t } from './t';

export type Translation = {
  /** A new function whenever the language or its texts change. */
  t: Translator;
  language: string;
};

export const TranslationContext = createContext<Translation>({ t, language: 'en' });

/** The root's provider of texts: whoever reads it is drawn again with a new language or new texts. */
export function LocalizationContext({ children }: { children: ReactNode }) {
  const [translation, setTranslation] = useState(translationMake);

  useEvent('localizationReload', () => setTranslation(translationRenew()));
  useEffect(() => {
    const onChange = () => setTranslation(translationRenew());
    i18n.on('languageChanged', onChange);
    return () => i18n.off('languageChanged', onChange);
  }, []);

  return <TranslationContext value={translation}>{children}</TranslationContext>;
}

function translationRenew(): Translation {
  // Dates are drawn again at once, so the names in them come first.
  localizationDateUpdate();
  return translationMake();
}

// What was drawn is remembered by what it was made of, so new texts need a new translator.
function translationMake(): Translation {
  return { t: (key, values) => t(key, values), language: languageGet() };
}
