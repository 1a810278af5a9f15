import { useState } from 'react';
import { PIN_LENGTH } from '#/features/security/components/PinDots';
import { PinEntry } from '#/features/security/components/PinEntry';
import { apiErrorGetMessage, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { Screen, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { sleep } from '#/shared/other/core/sleep';

/** Lets the last dot be seen before the dots are emptied. */
const FULL_SHOWN = 200;

type PinContentProps = {
  /** What it throws is told. However it ends, the entry starts again. */
  onSubmit: (pin: string) => Promise<unknown>;
};

/** A whole screen on which a card's PIN is typed twice. */
export function CryptoCardPinScreenContent({ onSubmit }: PinContentProps) {
  const { name } = useRoute();
  const [{ code, first }, setEntry] = useState<{ code: string; first?: string }>({ code: '' });

  const problemOf = (failure: unknown) =>
    (apiErrorIsRefusal(failure) && apiErrorGetMessage(failure)) || t('cryptoCard.pin.failed');

  const onChange = async (typed: string) => {
    // Who types on at once has begun to type it again.
    if (typed.length > PIN_LENGTH) {
      setEntry({ code: typed.slice(PIN_LENGTH), first: code });
      return;
    }
    setEntry({ code: typed, first });
    if (typed.length < PIN_LENGTH) return;
    await sleep(FULL_SHOWN);
    if (first === undefined) {
      setEntry((entry) => (entry.code === typed ? { code: '', first: typed } : entry));
      return;
    }
    const problem =
      typed === first
        ? await onSubmit(typed).then(() => undefined, problemOf)
        : t('cryptoCard.pin.mismatch');
    if (problem) toastErrorShow(problem);
    setEntry({ code: '' });
  };

  const step = first === undefined ? 'choose' : 'repeat';
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <PinEntry
          code={code}
          goesOn={first === undefined}
          onChange={onChange}
          text={t(`cryptoCard.pin.${step}.text`)}
          title={t(`cryptoCard.pin.${step}.title`)}
        />
      </Screen.ContentView>
    </Screen>
  );
}
