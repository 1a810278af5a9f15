import { envRegion } from '#/shared/env/utils/envRegion';
import { mappedLocale } from '#/shared/localization/mappedLocale';

/** Puts the locale in front of a path of the web site, unless it is the site's default. */
export function withLocale(path: string, language: string): string {
  const locale = mappedLocale(language);
  if (locale === envRegion().webDefaultLocale) return path;
  return `/${locale}${path.startsWith('/') ? '' : '/'}${path}`;
}
