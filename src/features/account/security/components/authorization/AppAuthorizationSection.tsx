/*
 * Lists the authorized applications under a caption.
 */
import { t } from '#/shared/localization/t';
import type { AppAuthorizationToken } from '../../core/api/appAuthorizations';
import { SecuritySection } from '../SecuritySection';
import { AppAuthorizationView } from './AppAuthorizationView';

export function AppAuthorizationSection({ tokens }: { tokens?: AppAuthorizationToken[] }) {
  // Undefined and an empty list both render nothing, caption included. A token without a usedId is
  // keyed by its place in the list.
  return tokens?.length ? (
    <SecuritySection title={t('appAuthorization.allSessions.title')}>
      {tokens.map((token, place) => (
        <AppAuthorizationView key={token.usedId ?? place} token={token} />
      ))}
    </SecuritySection>
  ) : null;
}
