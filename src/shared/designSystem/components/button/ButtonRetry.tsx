import { queryFailedRefetch } from '#/shared/api/core/query/queryClient';
import { t } from '#/shared/localization/t';
import { ButtonSimple, type ButtonSimpleProps } from './ButtonSimple';
import type { ButtonMember } from './buttonFamily';
import { ButtonSecondary } from './buttons';

type ButtonRetryProps = Omit<ButtonSimpleProps, 'Button' | 'text'> & {
  Button?: ButtonMember;
  text?: string;
};

/** Tries again what failed, and shows that it is at it. What failed beside it comes along. */
export function ButtonRetry({
  Button = ButtonSecondary,
  onPress,
  text,
  ...props
}: ButtonRetryProps) {
  const retry = () => {
    const attempt = onPress?.();
    void queryFailedRefetch();
    return attempt;
  };
  return (
    <ButtonSimple
      autoLoading
      Button={Button}
      onPress={retry}
      testID="Retry"
      text={text ?? t('global.action.retry')}
      {...props}
    />
  );
}
