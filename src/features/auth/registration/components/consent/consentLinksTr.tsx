import type { Color } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ConsentLink } from './ConsentLink';

// The links of the Turkish sentences bring their own words.

function linkMake(textKey: string, path: string, titleKey: string, color: Color = 'accentBlue') {
  return function ConsentLinkTr() {
    const { t } = useTranslation();
    return (
      <ConsentLink color={color} path={path} titleKey={titleKey}>
        {t(textKey)}
      </ConsentLink>
    );
  };
}

const TERMS = 'screen.terms.title';

export const TermsText = linkMake('register.terms', '/terms', TERMS);
export const PrivacyText = linkMake(
  'register.privacy',
  '/privacy-policy',
  'screen.privacy-policy.title',
);
export const RiskText = linkMake('register.tr.risks', '/terms/risks', TERMS);
export const ClarificationText = linkMake(
  'register.tr.clarificationText',
  '/terms/clarification',
  TERMS,
);
export const AffiliateTermsText = linkMake('register.termsAffiliateTR', '/terms/affiliate', TERMS);
export const ConsentText = linkMake(
  'register.tr.explicitConsentText',
  '/terms/explicit-consent-form',
  TERMS,
  'link',
);
export const CommercialMessages = linkMake(
  'register.tr.commercialMessages',
  '/terms/commercial-electronic-messages',
  TERMS,
);
