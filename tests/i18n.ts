// The translation library with the app's English texts in it, so that tests see what users see.
import { createInstance } from 'i18next';
import { i18nOptions, i18nValues } from '#/shared/localization/core/i18nOptions';
import { textsNest, textsRead } from '../scripts/texts';

export const i18n = createInstance();

void i18n.use(i18nValues).init({
  ...i18nOptions,
  lng: 'en',
  initAsync: false,
  resources: { en: { translation: textsNest(textsRead().texts) } },
});
