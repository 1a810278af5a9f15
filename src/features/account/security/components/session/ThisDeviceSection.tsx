/*
 * Shows the current session as a single card under its own title, and nothing at all, not even the
 * title, while there is no session.
 */
import type { AccountSession } from '#/features/twoFa/core/api/securityContract';
import { useTranslation } from '#/shared/localization/useTranslation';
import { SecuritySection } from '../SecuritySection';
import { ActiveSessionsView } from './ActiveSessionsView';

export function ThisDeviceSection({ session }: { session?: AccountSession }) {
  const { t } = useTranslation();
  return session ? (
    <SecuritySection title={t('activeSessions.thisDevice')}>
      <ActiveSessionsView session={session} />
    </SecuritySection>
  ) : null;
}
