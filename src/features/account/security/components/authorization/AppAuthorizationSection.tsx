import { t } from '#/shared/localization/t';
import type { AppAuthorizationToken } from '../../core/api/appAuthorizations';
import { SecuritySection } from '../SecuritySection';
import { AppAuthorizationView } from './AppAuthorizationView';

export function AppAuthorizationSection({ tokens }: { tokens?: AppAuthorizationToken[] }) {
  return tokens?.length ? (
    <SecuritySection title={t('appAuthorization.allSessions.title')}>
      {tokens.map((token) => (
        <AppAuthorizationView key={token.usedId} token={token} />
      ))}
    </SecuritySection>
  ) : null;
}
