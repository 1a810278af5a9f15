/*
 * Lists sessions as cards under a title that depends on whether all of them are known to be other
 * devices.
 */
import { t } from '#/shared/localization/t';
import type { AccountSession } from '../../core/api/accountSessions';
import { SecuritySection } from '../SecuritySection';
import { ActiveSessionsView } from './ActiveSessionsView';

export function OtherDeviceSection({ sessions }: { sessions?: AccountSession[] }) {
  // An undefined isCurrent counts against it: [false, false] gives the title for other devices,
  // [false, undefined] the general one.
  const areOthers = sessions?.every(({ isCurrent }) => isCurrent === false);
  // Handles both a list not yet loaded and an empty one, for which every() above gives true.
  return sessions?.length ? (
    <SecuritySection title={t(areOthers ? 'activeSessions.otherDevice' : 'activeSessions.devices')}>
      {sessions.map((session) => (
        <ActiveSessionsView key={session.id} session={session} />
      ))}
    </SecuritySection>
  ) : null;
}
