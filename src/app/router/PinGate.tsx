import type { ReactNode } from 'react';
import { usePinGate } from '#/features/security/utils/pin/usePinGate';
import { ModalProvider } from '#/shared/designSystem';
import { PinLock } from './PinLock';

/** The app's screens and modals, beneath the lock screen while the app is locked. */
export function PinGate({ children }: { children: ReactNode }) {
  const [isLocked, setIsClosed] = usePinGate();
  const lock = isLocked && <PinLock onUnlock={() => setIsClosed(false)} />;
  return <ModalProvider lock={lock}>{children}</ModalProvider>;
}
