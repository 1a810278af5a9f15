/*
 * Draws an icon button that flips the hidden flag in the balance store. It keeps no state of its
 * own, so several such buttons stay in step.
 */
import { balanceStoreToggleBalanceHidden } from '#/shared/currency/balance/balanceStore';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { ButtonIcon, type ButtonMember, ButtonPlainSecondary } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** The eye that hides and shows every amount. */
export function BalanceHideButton({
  Button = ButtonPlainSecondary,
  testID,
}: {
  Button?: ButtonMember;
  testID: string;
}) {
  // The flag also picks the label, which names what a press will do, not the present state.
  const { Icon, isBalanceHidden } = useBalanceHidden();
  return (
    <ButtonIcon
      accessibilityLabel={t(isBalanceHidden ? 'balance.show' : 'balance.hide')}
      Button={Button}
      Icon={Icon}
      onPress={balanceStoreToggleBalanceHidden}
      size="xs"
      testID={testID}
    />
  );
}
