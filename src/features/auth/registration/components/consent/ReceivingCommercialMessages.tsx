/*
 * Draws the tr sentence on commercial messages, with a link that brings its own words.
 */
import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import type { ConsentSentenceProps } from './ConsentSentence';
import { CommercialMessages } from './consentLinksTr';

export function ReceivingCommercialMessages({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  // The tag in defaults and the key in components must keep the same name.
  return (
    <BaseTrans
      components={{ CommercialMessages: <CommercialMessages /> }}
      defaults="I consent to receiving <CommercialMessages />."
      i18nKey="register.tr.receivingMessages"
      parent={parent}
    />
  );
}
