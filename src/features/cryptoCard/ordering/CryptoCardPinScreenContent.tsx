import { useState } from 'react';
import { PIN_LENGTH } from '#/features/security/components/PinDots';
import { PinEntry } from '#/features/security/components/PinEntry';
import { NO_REPEATS } from '#/platform/touchPause';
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
  const [first, setFirst] = useState<string>();
  const [code, setCode] = useState('');

  const problemOf = (failure: unknown) =>
    (apiErrorIsRefusal(failure) && apiErrorGetMessage(failure)) || t('cryptoCard.pin.failed');

  const onChange = async (typed: string) => {
    setCode(typed);
    if (typed.length < PIN_LENGTH) return;
    await sleep(FULL_SHOWN);
    if (first !== undefined) {
      const problem =
        typed === first
          ? await onSubmit(typed).then(() => undefined, problemOf)
          : t('cryptoCard.pin.mismatch');
      if (problem) toastErrorShow(problem);
    }
    setFirst(first === undefined ? typed : undefined);
    setCode('');
  };

  const step = first === undefined ? 'choose' : 'repeat';
  return (
    <Screen testID={name}>
      <Screen.ContentView {...NO_REPEATS}>
        <PinEntry
          code={code}
          onChange={onChange}
          text={t(`cryptoCard.pin.${step}.text`)}
          title={t(`cryptoCard.pin.${step}.title`)}
        />
      </Screen.ContentView>
    </Screen>
  );
}
