/*
 * Holds the links that the tr consent sentences put in place of their tags. Each one fixes a page
 * and a text key and goes through Link, which translates the words and hands them to ConsentLink
 * as children.
 */
import type { Color } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ConsentLink } from './ConsentLink';

// The links of the Turkish sentences, which bring their own words.

const TERMS = 'screen.terms.title';

/**
 * The textKey gives the words in the sentence, the titleKey goes along to the page that opens.
 */
type LinkProps = { textKey: string; path: string; titleKey?: string; color?: Color };

/**
 * A link that names no title gets that of the terms, as the risks link does.
 */
function Link({ textKey, titleKey = TERMS, color = 'accentBlue', path }: LinkProps) {
  return (
    <ConsentLink color={color} path={path} titleKey={titleKey}>
      {t(textKey)}
    </ConsentLink>
  );
}

export function TermsText() {
  return <Link path="/terms" textKey="register.terms" />;
}

/**
 * Names its own title, since the default would announce the terms.
 */
export function PrivacyText() {
  return (
    <Link
      path="/privacy-policy"
      textKey="register.privacy"
      titleKey="screen.privacy-policy.title"
    />
  );
}

export function RiskText() {
  return <Link path="/terms/risks" textKey="register.tr.risks" />;
}

export function ClarificationText() {
  return <Link path="/terms/clarification" textKey="register.tr.clarificationText" />;
}

export function AffiliateTermsText() {
  return <Link path="/terms/affiliate" textKey="register.termsAffiliateTR" />;
}

/**
 * Overrides the default accentBlue with the usual link colour.
 */
export function ConsentText() {
  return (
    <Link
      color="link"
      path="/terms/explicit-consent-form"
      textKey="register.tr.explicitConsentText"
    />
  );
}

export function CommercialMessages() {
  return (
    <Link path="/terms/commercial-electronic-messages" textKey="register.tr.commercialMessages" />
  );
}
