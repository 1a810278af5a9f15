/*
 * Draws the ge sentence on the terms and the privacy policy, each a link inside the translated
 * text.
 */
import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { ConsentLink } from './ConsentLink';
import type { ConsentSentenceProps } from './ConsentSentence';

export function GeTermsAndPrivacyComponent({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  // The component keys have to match the tags in the translation.
  return (
    <BaseTrans
      components={{
        UserAgreement: <ConsentLink path="/terms" titleKey="" />,
        PrivacyPolicy: <ConsentLink path="/privacy-policy" titleKey="" />,
      }}
      i18nKey="register.v2.ge.terms"
      parent={parent}
    />
  );
}
