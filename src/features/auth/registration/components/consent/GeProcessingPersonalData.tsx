/*
 * Draws the ge sentence on processing personal data, with its Pdpl tag turned into a link to the
 * consent form.
 */
import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { ConsentLink } from './ConsentLink';
import type { ConsentSentenceProps } from './ConsentSentence';

export function GeProcessingPersonalData({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  // Without a parent the sentence is drawn as check box text.
  return (
    <BaseTrans
      components={{ Pdpl: <ConsentLink path="/terms/explicit-consent-form" titleKey="" /> }}
      i18nKey="register.v2.ge.processingPersonalData"
      parent={parent}
    />
  );
}
