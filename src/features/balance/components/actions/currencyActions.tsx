// What can be done with one currency, or with whichever the user chooses next.
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Users from 'lucide-react-native/icons/users';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { LiteWithdrawModal } from '#/features/withdraw/components/LiteWithdrawModal';
import { useWithdrawalNavigation } from '#/features/withdraw/utils/useWithdrawalNavigation';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { ActionButton } from '#/shared/designSystem/components/button/ActionButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsDisabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { type BalanceViewType, balanceViewTransfer } from '../../core/balanceView';

/**
 * The import runs on demand, which keeps this modal out of the code loaded with the buttons. The
 * named export is picked because the module has to resolve to the component itself.
 */
const LiteDepositModal = modalLazy(() =>
  import('#/features/deposit/components/fiat/LiteDepositModal').then((m) => m.LiteDepositModal),
);

/**
 * Args lists what onDisabledPress receives. Deposit and withdraw pass their own name, so one
 * handler can serve both and still tell them apart; borrow passes nothing.
 */
type ActionProps<Args extends unknown[]> = {
  disabled?: boolean;
  /** Takes the press while the action is disabled. */
  onDisabledPress?: (...args: Args) => void;
  ticker?: string;
};

function liteDepositModalPresent(ticker: string | undefined) {
  void modalPresent(LiteDepositModal, { ticker });
}

/**
 * Draws nothing while the deposit feature is hidden. Otherwise a press tries three ways in order:
 * the caller's handler for a disabled button, the modal of lite mode, and the usual deposit
 * navigation.
 */
export function BalanceDepositAction({
  disabled,
  onDisabledPress,
  ticker,
}: ActionProps<['deposit']>) {
  // Has to stay above the early return, since hooks must run in the same order on every render.
  // useAppFeatures can sit in the condition because that is evaluated each time.
  const { handlePress } = useDepositNavigation();
  if (featureIsHidden(useAppFeatures().deposit)) return null;
  const press = () => {
    // Relies on ActionButton passing the press on even when it is disabled.
    if (disabled && onDisabledPress) return onDisabledPress('deposit');
    if (isLiteMode()) return liteDepositModalPresent(ticker);
    return handlePress(ticker);
  };
  return (
    <ActionButton
      disabled={disabled}
      Icon={ArrowDownToLine}
      label="balance.action.deposit"
      onPress={press}
      testID="BalanceActionDeposit"
    />
  );
}

/**
 * Works like the deposit action, but also takes the currency's metadata, which is needed only to
 * tell fiat from crypto.
 */
export function BalanceWithdrawAction({
  currency,
  disabled,
  onDisabledPress,
  ticker,
}: ActionProps<['withdraw']> & { currency?: CurrencyMeta }) {
  const { handlePress } = useWithdrawalNavigation();
  if (featureIsHidden(useAppFeatures().withdraw)) return null;
  const press = () => {
    if (disabled && onDisabledPress) return onDisabledPress('withdraw');
    // The lite modal needs a ticker that isn't fiat; everything else goes the usual way. In lite
    // mode BTC opens the modal, while EUR with isFiat set, or no ticker at all, goes to
    // handlePress. Without metadata a ticker counts as crypto.
    if (!ticker || !isLiteMode() || currency?.isFiat) return handlePress(ticker);
    return modalPresent(LiteWithdrawModal, ticker);
  };
  return (
    <ActionButton
      disabled={disabled}
      Icon={ArrowUpFromLine}
      label="balance.action.withdraw"
      onPress={press}
      testID="BalanceActionWithdraw"
    />
  );
}

export function BalanceP2pAction({ ticker }: { ticker?: string }) {
  const navigation = useNavigation();
  // A disabled P2P feature removes the button, whereas a disabled borrow feature keeps it and
  // explains itself in a modal.
  if (featureIsDisabled(useAppFeatures().p2p)) return null;
  return (
    <ActionButton
      Icon={Users}
      label="balance.action.p2p"
      onPress={() => navigation.navigate('P2P', { ticker })}
      testID="BalanceActionP2p"
    />
  );
}

/**
 * The feature has two gates here: hidden removes the button, disabled keeps it but opens a modal
 * in place of the Borrow screen.
 */
export function BalanceBorrowAction({ disabled, onDisabledPress, ticker }: ActionProps<[]>) {
  const navigation = useNavigation();
  const { borrow } = useAppFeatures();
  if (featureIsHidden(borrow)) return null;
  const press = () => {
    // The caller's own reason comes first: if the feature is disabled too, the user gets
    // onDisabledPress and not the KYC modal.
    if (disabled && onDisabledPress) return onDisabledPress();
    if (featureIsDisabled(borrow)) return modalPresent(KycDisabledModal, { feature: 'borrow' });
    return navigation.navigate('Borrow', { ticker });
  };
  return (
    <ActionButton
      disabled={disabled}
      Icon={HandCoins}
      label="balance.action.borrow"
      onPress={press}
      testID="BalanceActionBorrow"
    />
  );
}

type BalanceTransferActionProps = { disabled?: boolean; ticker?: string; type: BalanceViewType };

/**
 * Opens the transfer form filled in from the view the user is looking at, with BTC when no ticker
 * is given. No feature flag is read, so the button is drawn wherever a parent puts it.
 */
export function BalanceTransferAction({
  disabled,
  ticker = CURRENCY_BTC,
  type,
}: BalanceTransferActionProps) {
  const navigation = useNavigation();
  // The ticker comes after the spread, so it wins over one that balanceViewTransfer might return.
  return (
    <ActionButton
      disabled={disabled}
      Icon={ArrowRightLeft}
      label="balance.action.transfer"
      onPress={() => navigation.navigate('Transfer', { ...balanceViewTransfer(type), ticker })}
      testID="BalanceActionTransfer"
    />
  );
}

type BalanceConvertActionProps = { buyTicker?: string; payTicker?: string };

/**
 * Has neither a feature check nor a disabled state. The move is left to buyCryptoPopToConvert,
 * which gets the navigation object and the Convert type along with the tickers.
 */
export function BalanceConvertAction({ buyTicker, payTicker }: BalanceConvertActionProps) {
  const navigation = useNavigation();
  const params = { from: buyTicker, to: payTicker, type: ConvertType.Convert };
  return (
    <ActionButton
      Icon={RefreshCw}
      label="balance.action.convert"
      onPress={() => buyCryptoPopToConvert(navigation, params)}
      testID="Balance/action/convert"
    />
  );
}
