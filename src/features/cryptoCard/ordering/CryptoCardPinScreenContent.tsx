/*
 * Shows the entry in which a PIN is chosen and repeated, and hands the finished PIN to the
 * caller's onSubmit. usePinCreate drives the two steps and the mismatch, while the handler here
 * turns a rejection into a toast.
 */
import { PinEntry } from '#/features/security/components/PinEntry';
import { usePinCreate } from '#/features/security/utils/pin/usePinCreate';
import { apiErrorGetMessage, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { Screen, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';

type PinContentProps = {
  /** What it throws is told. However it ends, the entry starts again. */
  onSubmit: (pin: string) => Promise<unknown>;
};

/** A whole screen on which a card's PIN is typed twice. */
export function CryptoCardPinScreenContent({ onSubmit }: PinContentProps) {
  const { name } = useRoute();
  const handleCreate = async (pin: string) => {
    try {
      // Without the await a rejection would escape the catch and no toast would appear.
      await onSubmit(pin);
    } catch (error) {
      // A refusal's own message is preferred; other errors, or a refusal with no text, get the
      // general one.
      const reason = apiErrorIsRefusal(error) && apiErrorGetMessage(error);
      toastErrorShow(reason || t('cryptoCard.pin.failed'));
    }
    // Success returns false as well, because moving on is the caller's task.
    return false;
  };
  const { isConfirm, isMismatch, ...entry } = usePinCreate({ onCreate: handleCreate });
  const step = isConfirm ? 'repeat' : 'choose';
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <PinEntry
          {...entry}
          text={isMismatch ? t('cryptoCard.pin.mismatch') : t(`cryptoCard.pin.${step}.text`)}
          title={t(`cryptoCard.pin.${step}.title`)}
        />
      </Screen.ContentView>
    </Screen>
  );
}
