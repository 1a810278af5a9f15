/*
 * Wraps the PIN check in a modal that resolves on the right PIN and rejects when it is closed or
 * the tries run out.
 */
import { type ModalProps, ModalScreen } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { pinLogOutForced } from '../utils/pin/pinLogOutForced';
import { usePinCheck } from '../utils/pin/usePinCheck';
import { PinEntry } from './PinEntry';

/** Asks for the app's PIN before something is shown; resolves once it was right. */
export function PinConfirmModal({ onReject, onResolve }: ModalProps) {
  // The hint about a forgotten PIN gives way to any text that the check supplies.
  const { text = t('pinCode.forgotten'), ...check } = usePinCheck({
    onRight: onResolve,
    onExhausted: () => {
      // Rejects first, so whoever waits for the modal has an answer before the log-out begins.
      onReject();
      return pinLogOutForced();
    },
  });
  return (
    <ModalScreen
      accessibilityLabel={t('pinCode.current.title')}
      onClose={onReject}
      testID="PinConfirmModal"
    >
      <ModalScreen.ContentView>
        <PinEntry {...check} text={text} title={t('pinCode.current.title')} />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}
