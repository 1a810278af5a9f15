/*
 * Shows a resend button that stays disabled while a countdown of `RESEND_WAIT` seconds runs, then
 * offers to send again. A press restarts the countdown and calls `onResend`.
 */
import { useEffect, useState } from 'react';
import { ButtonPlainPrimary, ButtonSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Seconds between two codes. */
const RESEND_WAIT = 60;

/** Sends the e-mail code again. One has just been sent when the button appears. */
export function EmailCodeResendButton({ onResend }: { onResend: () => unknown }) {
  const { t } = useTranslation();
  const [seconds, setSeconds] = useState(RESEND_WAIT);
  const isWaiting = seconds > 0;

  // Depends on `isWaiting`, not `seconds`, so one interval lasts from 60 down to 0 and is then
  // cleared.
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => setSeconds((left) => left - 1), 1_000);
    return () => clearInterval(timer);
  }, [isWaiting]);

  return (
    <ButtonSimple
      Button={ButtonPlainPrimary}
      disabled={isWaiting}
      onPress={() => {
        // Comes first, so the wait starts again whatever `onResend` does.
        setSeconds(RESEND_WAIT);
        onResend();
      }}
      size="s"
      style={{ alignSelf: 'flex-start' }}
      testID="Resend"
      text={isWaiting ? t('twoFa.code.resendIn', { seconds }) : t('twoFa.code.resend')}
    />
  );
}
