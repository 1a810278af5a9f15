import type { AppAuthorizationToken } from '#/features/twoFa/core/api/securityContract';
import { useTranslation } from '#/shared/localization/useTranslation';
import { SecuritySection } from '../SecuritySection';
import { AppAuthorizationView } from './AppAuthorizationView';

export function AppAuthorizationSection({ tokens }: { tokens?: AppAuthorizationToken[] }) {
  const { t } = useTranslation();
  return tokens?.length ? (
    <SecuritySection title={t('appAuthorization.allSessions.title')}>
      {tokens.map((token) => (
        <AppAuthorizationView key={token.usedId} token={token} />
      ))}
    </SecuritySection>
  ) : null;
}
