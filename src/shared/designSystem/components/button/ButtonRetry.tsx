import { useTranslation } from '#/shared/localization/useTranslation';
import { ButtonSimple, type ButtonSimpleProps } from './ButtonSimple';
import type { ButtonMember } from './buttonFamily';
import { ButtonSecondary } from './buttons';

type ButtonRetryProps = Omit<ButtonSimpleProps, 'Button' | 'text'> & { Button?: ButtonMember };

/** Tries again what failed, and shows that it is at it. */
export function ButtonRetry({ Button = ButtonSecondary, ...props }: ButtonRetryProps) {
  const { t } = useTranslation();
  return (
    <ButtonSimple
      autoLoading
      Button={Button}
      testID="Retry"
      text={t('global.action.retry')}
      {...props}
    />
  );
}
