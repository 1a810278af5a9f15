import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';

const HELP_CENTER_LOCALES = new Map([
  ['es', 'es'],
  ['ka', 'ka'],
  ['ru', 'ru'],
  ['tr', 'tr'],
  ['uk', 'uk'],
]);

/** Puts the help centre's locale in front of an article's path; languages it lacks read English. */
export function withHelpCenterLocale(path: string, language: string): string {
  const english = envRegion().id === EnvRegionId.Australia ? 'en-au' : 'en-gb';
  return `/${HELP_CENTER_LOCALES.get(language) ?? english}${path}`;
}
