import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { languageGet } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { withHelpCenterLocale } from '#/shared/navigation/utils/withHelpCenterLocale';

function articleLink(path: string): string {
  return `${envHelpCenter()}${withHelpCenterLocale(path, languageGet())}`;
}

/** The help centre's article on what holding and owning KXT brings. */
export function fundingDiscountArticleLink(): string {
  return articleLink('/articles/kxt-holding-and-owning');
}

/** Opens the help centre's article on the bonus coin as collateral. */
export function tradeBonusArticleOpen(): void {
  linkingOpenExternalUrl(articleLink('/articles/24917403485341'));
}
