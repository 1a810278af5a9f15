/*
 * Builds the address of one help article, using `en-gb` for a language that isn't listed exactly
 * as given.
 */
import { envHelpCenter } from '#/shared/env/utils/envRegion';

const TRANSLATED = ['ru', 'tr', 'uk'];

/** The help centre's article on earning. */
export function earnArticleLink(language: string): string {
  const locale = TRANSLATED.includes(language) ? language : 'en-gb';
  return `${envHelpCenter()}/hc/${locale}/articles/18507753585565`;
}
