import { useEffect } from 'react';
import { backButtonListen } from '#/platform/backButton';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Loader, Screen, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ScreenInsetProvider } from '#/shared/navigation/core/ScreenInsetProvider';
import { always } from '#/shared/other/core/always';
import { PinUnlockEntry } from '../components/PinUnlockEntry';
import { PinUnreadable } from '../components/PinUnreadable';
import { AUTH_PIN_ATTEMPTS_MAX, AuthPinState } from '../core/pin/AuthPinRecord';
import { authPinCountQuery } from '../core/pin/authPinCountQuery';
import { authPinQuery } from '../core/pin/authPinQuery';
import { pinLogOutForced } from '../utils/pin/pinLogOutForced';

function PinLeaving() {
  return (
    <Screen.ContentView style={{ alignItems: 'center', gap: 16, justifyContent: 'center' }}>
      <Loader size={32} />
      <Text>{t('pinCode.leaving')}</Text>
    </Screen.ContentView>
  );
}

/** Covers the whole app until the user has proven who they are, or has logged out. */
export function PinUnlockScreen({ onUnlock }: { onUnlock: () => void }) {
  const record = useQuery(authPinQuery());
  const count = useQuery(authPinCountQuery());

  // A damaged PIN can't unlock, and used-up attempts don't come back with a restart.
  const isHopeless =
    record.data?.state === AuthPinState.Tampered || (count.data ?? 0) >= AUTH_PIN_ATTEMPTS_MAX;
  useEffect(() => {
    if (isHopeless) void pinLogOutForced();
  }, [isHopeless]);

  // Back must neither close the lock nor move the screens beneath it.
  useEffect(() => backButtonListen(always, { isOverlay: true }), []);

  const isKnown = record.data !== undefined && count.data !== undefined;
  return (
    <ScreenInsetProvider>
      <Screen testID="PinUnlock">
        {isHopeless && <PinLeaving />}
        {!isHopeless && isKnown && <PinUnlockEntry onUnlock={onUnlock} />}
        {!isKnown && (record.isError || count.isError) && (
          <PinUnreadable onRetry={() => Promise.all([record.refetch(), count.refetch()])} />
        )}
      </Screen>
    </ScreenInsetProvider>
  );
}
