import { use } from 'react';
import { type Translation, TranslationContext } from './LocalizationContext';

/** The translator for components: `const { t } = useTranslation()`. */
export function useTranslation(): Translation {
  return use(TranslationContext);
}
