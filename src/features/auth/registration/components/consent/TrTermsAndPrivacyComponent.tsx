/*
 * Draws the tr sentence on the terms in one of two wordings, with or without the affiliate terms.
 * Each wording goes with its own translation key and its own set of links.
 */
import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import type { ConsentSentenceProps } from './ConsentSentence';
import {
  AffiliateTermsText,
  ClarificationText,
  PrivacyText,
  RiskText,
  TermsText,
} from './consentLinksTr';

/**
 * Keys are the tag names used in the sentences. The elements are made once, but their words are
 * translated when they render, not when the module loads.
 */
const LINKS = {
  Terms: <TermsText />,
  ClarificationText: <ClarificationText />,
  Privacy: <PrivacyText />,
  Risk: <RiskText />,
};
/**
 * Extends the common set, so a link added above reaches both wordings.
 */
const LINKS_AFFILIATE = { ...LINKS, AffiliateTerms: <AffiliateTermsText /> };

type TrTermsProps = ConsentSentenceProps & {
  /** Also accepts the terms of the affiliate programme. */
  withAffiliate: boolean;
};

export function TrTermsAndPrivacyComponent({
  parent = FormCheckbox.Text,
  withAffiliate,
}: TrTermsProps) {
  // Text and links have to switch together: the affiliate wording has a tag that LINKS does not
  // know.
  return withAffiliate ? (
    <BaseTrans
      components={LINKS_AFFILIATE}
      defaults="I have read and accept the <Terms />, <ClarificationText />, <AffiliateTerms /> and <Privacy /> regarding utilizing Korvex TR services and processing, storage and use of my personal data"
      i18nKey="register.tr.userAgreementAffiliate"
      parent={parent}
    />
  ) : (
    <BaseTrans
      components={LINKS}
      defaults="I have read and accept the <Terms />, <ClarificationText /> and <Privacy /> regarding utilizing Korvex services and processing, storage and use of my personal data"
      i18nKey="register.tr.userAgreement"
      parent={parent}
    />
  );
}
