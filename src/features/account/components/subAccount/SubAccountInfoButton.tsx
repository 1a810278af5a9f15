/*
 * Gives an info button that opens an article in the language of the app, and a ready header option
 * that puts this button at the right.
 */
import { ButtonInfo, type ButtonMember, ButtonPlainPrimary } from '#/shared/designSystem';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { useTranslation } from '#/shared/localization/useTranslation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { withHelpCenterLocale } from '#/shared/navigation/utils/withHelpCenterLocale';

function subAccountArticleLink(language: string): string {
  return `${envHelpCenter()}${withHelpCenterLocale('/articles/15908732354333', language)}`;
}

/** Opens the help centre's article on sub-accounts. */
export function SubAccountInfoButton({ Button }: { Button?: ButtonMember }) {
  // The language comes from the hook, and the link is built on the press from the language last
  // rendered.
  const { language } = useTranslation();
  return (
    <ButtonInfo
      Button={Button ?? ButtonPlainPrimary}
      onPress={() => linkingOpenExternalUrl(subAccountArticleLink(language))}
      testID="Info"
    />
  );
}

/**
 * headerRight is a function that returns the element, so the hook inside the button runs in a
 * rendered component and not when this module loads.
 */
export const SUB_ACCOUNT_INFO_HEADER = { headerRight: () => <SubAccountInfoButton /> };
