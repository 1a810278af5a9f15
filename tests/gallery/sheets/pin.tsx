/*
 * Shows the PIN lock screen with nothing behind it. Loading the module fills the PIN queries and
 * starts storing an encrypted PIN, and the sheet then passes the unlock screen to `ModalProvider`
 * as its lock. Unlocking calls `noop`, so nothing here removes the lock afterwards.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { authPinCountQuery } from '#/features/security/core/pin/authPinCountQuery';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { authSetPinMutation } from '#/features/security/core/pin/authSetPinMutation';
import { PinUnlockScreen } from '#/features/security/screens/PinUnlockScreen';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { ModalProvider, ToastProvider } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';
import { encrypt } from '#/shared/other/utils/storage/encrypt';

// Both cache writes are synchronous and run at module load, so the queries hold values before the
// first render.
queryUpdate(authPinQuery(), { state: 'present', pin: 'x' });
queryUpdate(authPinCountQuery(), null);
// The mutation receives the result of `encrypt`, not the digits. The chain is not awaited, so the
// screen can appear before the PIN has been stored.
void encrypt('2580').then((pin) => mutationExecute(authSetPinMutation(), pin));

/** The lock screen; the PIN is 2580. */
export default function Sheet() {
  return (
    <QueryClientProvider client={queryClient}>
      <NavigationContainer>
        <ModalProvider lock={<PinUnlockScreen onUnlock={noop} />}>{null}</ModalProvider>
        <ToastProvider />
      </NavigationContainer>
    </QueryClientProvider>
  );
}
