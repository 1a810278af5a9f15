import { useTranslation } from '#/shared/localization/useTranslation';
import type { AccountSession } from '../../core/api/accountSessions';
import { SecuritySection } from '../SecuritySection';
import { ActiveSessionsView } from './ActiveSessionsView';

export function OtherDeviceSection({ sessions }: { sessions?: AccountSession[] }) {
  const { t } = useTranslation();
  return sessions?.length ? (
    <SecuritySection title={t('activeSessions.otherDevice')}>
      {sessions.map((session) => (
        <ActiveSessionsView key={session.id} session={session} />
      ))}
    </SecuritySection>
  ) : null;
}
