import { use } from 'react';
import { type Translation, TranslationContext } from './LocalizationContext';

/** For the language itself, and for effects that depend on texts: its `t` is a new one with each change. */
export function useTranslation(): Translation {
  return use(TranslationContext);
}
