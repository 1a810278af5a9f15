import { createInstance } from 'i18next';

/** The app's one translation library. `localizationInit` configures and starts it. */
export const i18n = createInstance();
