import { createContext, type ReactNode, useState } from 'react';
import { useEvent } from '#/shared/eventbus/useEvent';
import { i18n } from '#/shared/localization/core/i18n';

/** The translation library. A new value means new texts: whoever reads it is drawn again. */
export const TranslationContext = createContext({ i18n });

/** The root's provider of texts. */
export function LocalizationContext({ children }: { children: ReactNode }) {
  const [value, setValue] = useState({ i18n });
  useEvent('localizationReload', () => setValue({ i18n }));
  return <TranslationContext value={value}>{children}</TranslationContext>;
}
