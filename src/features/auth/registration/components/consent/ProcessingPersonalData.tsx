/*
 * Draws the tr sentence on processing personal data; the link in it brings its own translated
 * words.
 */
import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import type { ConsentSentenceProps } from './ConsentSentence';
import { ConsentText } from './consentLinksTr';

export function ProcessingPersonalData({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  // The key ConsentText names the tag to replace.
  return (
    <BaseTrans
      components={{ ConsentText: <ConsentText /> }}
      i18nKey="register.tr.processingPersonalData"
      parent={parent}
    />
  );
}
