import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useTimeLeft } from '#/features/auth/utils/useTimeLeft';
import { announce } from '#/platform/announced';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import {
  type ButtonMember,
  ButtonSecondary,
  ButtonSimple,
  type ButtonSize,
  type IconDrawing,
  Text,
} from '#/shared/designSystem';
import { TextSaid } from '#/shared/designSystem/components/text/TextSaid';
import { t } from '#/shared/localization/t';
import { DURATION_MINUTE } from '#/shared/time/duration';
import { durationFormat } from '#/shared/time/durationFormat';

type ResendButtonProps = {
  Button?: ButtonMember;
  buttonSize?: ButtonSize;
  /** Shown while the button waits. */
  Icon?: IconDrawing;
  label: string;
  /** Stands before the time that is left. */
  timerLabel?: string;
  title?: string;
  /** No code is on its way. */
  isUnsent?: boolean;
  onResend: () => unknown;
  style?: StyleProp<ViewStyle>;
};

const deadlineMake = () => Date.now() + DURATION_MINUTE;

/** Sends a code again, once a minute. One has just been sent when the button appears. */
export function ResendButton({
  Button = ButtonSecondary,
  buttonSize,
  Icon,
  isUnsent = false,
  label,
  timerLabel,
  title,
  onResend,
  style,
}: ResendButtonProps) {
  const [deadline, setDeadline] = useState(deadlineMake);
  const timeLeft = useTimeLeft(isUnsent ? 0 : deadline);
  const isWaiting = timeLeft > 0;
  const timer = [timerLabel, durationFormat(timeLeft)].filter(Boolean).join(' ');

  const resend = async () => {
    setDeadline(deadlineMake());
    try {
      await onResend();
      announce(t('auth.resend.sent'));
    } catch (error) {
      // No code is on its way, so there is nothing to wait for.
      setDeadline(0);
      actionErrorReport(error);
    }
  };

  return (
    <View style={[{ gap: 8 }, style]}>
      {title && <Text color="textHead">{title}</Text>}
      <ButtonSimple
        Button={Button}
        disabled={isWaiting}
        IconLeft={isWaiting ? Icon : undefined}
        onPress={resend}
        size={buttonSize}
        testID={isWaiting ? 'CodeConfirmation/Timer' : 'CodeConfirmation/Resend'}
        text={
          // Whoever listens would be told of each second.
          isWaiting ? <TextSaid words={t('auth.resend.wait')}>{timer}</TextSaid> : label
        }
      />
    </View>
  );
}
