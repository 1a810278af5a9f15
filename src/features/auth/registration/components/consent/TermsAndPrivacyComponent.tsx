import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { ConsentLink } from './ConsentLink';
import type { ConsentSentenceProps } from './ConsentSentence';

/** What every new user accepts where no country has a wording of its own. */
export function TermsAndPrivacyComponent({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  return (
    <BaseTrans
      components={{
        Terms: <ConsentLink path="/terms" titleKey="screen.terms.title" />,
        Privacy: <ConsentLink path="/privacy-policy" titleKey="screen.privacy-policy.title" />,
      }}
      i18nKey="register.v2.terms"
      parent={parent}
    />
  );
}
