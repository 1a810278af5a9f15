/*
 * Shows the account's leverage in a row that opens the leverage modal. Margin and futures share
 * this one setting, so the row follows the more permissive of their two flags.
 */
import Gauge from 'lucide-react-native/icons/gauge';
import { AccountLeverageModal } from '#/features/trade/components/leverage/AccountLeverageModal';
import { tradeLeverageGetQuery } from '#/features/trade/core/collateral/tradeLeverage';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { modalPresent } from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { featureIsEnabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AccountField } from '../AccountField';

function accountHandleLeveragePress(): void {
  void modalPresent(AccountLeverageModal, {});
}

/** The account's leverage, for users who may see margin or futures trading. */
export function LeverageField() {
  const { futures, margin } = useAppFeatures();
  // Runs before the early return, as hooks must, so the leverage is queried even when the row ends
  // up hidden.
  const { data: leverage } = useQuery(tradeLeverageGetQuery());
  if (featureIsHidden(margin) && featureIsHidden(futures)) return null;
  // With margin hidden and futures disabled, the row is drawn but can't be pressed; enabling
  // either one makes it usable. Only a null or undefined leverage leaves the text out.
  return (
    <AccountField
      Icon={Gauge}
      additionalText={leverage == null ? undefined : formatLeverage(leverage)}
      disabled={!featureIsEnabled(margin) && !featureIsEnabled(futures)}
      onPress={accountHandleLeveragePress}
      testID="AccountLeverage"
      text={t('account.leverage.title')}
    />
  );
}
