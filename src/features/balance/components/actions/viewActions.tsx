// What can be done with a whole view of the balance.
import Bot from 'lucide-react-native/icons/bot';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Clock from 'lucide-react-native/icons/clock';
import Landmark from 'lucide-react-native/icons/landmark';
import Sprout from 'lucide-react-native/icons/sprout';
import { botDemoStore } from '#/features/bots/core/botDemoStore';
import { MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { useLendingNavigation } from '#/features/products/productNavigation';
import { type HistoryRouteParams, historyNavigate } from '#/shared/appMode/historyNavigate';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { ActionButton } from '#/shared/designSystem/components/button/ActionButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { BalanceViewType } from '../../core/balanceView';

/**
 * Imported on demand, like the deposit modal of the currency actions.
 */
const BotTypesModal = modalLazy(() =>
  import('#/features/bots/components/BotTypesModal').then((m) => m.BotTypesModal),
);

/**
 * Where the history opens for a view. The keys are checked against BalanceViewType but may be left
 * out; BalanceHistoryAction sends a view without an entry to the main tab.
 */
const HISTORY_BY_VIEW: { [View in BalanceViewType]?: HistoryRouteParams } = {
  bots: { subTab: 'bots', tab: 'spot' },
  earn: { subTab: 'investment', tab: 'main' },
  margin: { tab: 'collateral' },
  spot: { tab: 'spot' },
};

/**
 * Only the views that trade somewhere other than on the spot tab need an entry, as
 * BalanceTradeAction falls back to Spot.
 */
const TRADE_TAB_BY_VIEW: { [View in BalanceViewType]?: TradeTab } = {
  bots: TradeTab.Bots,
  margin: TradeTab.Margin,
};

export function BalanceHistoryAction({ type }: { type: BalanceViewType }) {
  const navigation = useNavigation();
  return (
    <ActionButton
      Icon={Clock}
      label="balance.action.history"
      onPress={() => historyNavigate(navigation, HISTORY_BY_VIEW[type] ?? { tab: 'main' })}
      testID="BalanceActionHistory"
    />
  );
}

/**
 * Opens the Trade tab with a market and a mode. For the margin view without a market that is
 * MARKET_BTC_STABLE in margin mode; for the earn view, which has no entry in the table, the mode
 * is Spot.
 */
export function BalanceTradeAction({ market, type }: { market?: string; type: BalanceViewType }) {
  const navigation = useNavigation();
  // popTo goes back to the Tabs screen already on the stack and closes what lies above it, where a
  // push would add a second copy of the tabs.
  const open = () =>
    navigation.popTo('Tabs', {
      screen: 'Trade',
      params: {
        market: market ?? MARKET_BTC_STABLE,
        mode: TRADE_TAB_BY_VIEW[type] ?? TradeTab.Spot,
      },
    });
  return (
    <ActionButton
      Icon={ChartCandlestick}
      label="balance.action.trade"
      onPress={open}
      testID="Balance/action/trade"
    />
  );
}

type InstitutionalLoanProps = { disabled?: boolean; onDisabledPress?: () => unknown };

/**
 * Is absent while its feature is hidden. The disabled state comes from the caller, who can also
 * say what a press does then.
 */
export function BalanceInstitutionalLoanAction({
  disabled,
  onDisabledPress,
}: InstitutionalLoanProps) {
  const navigation = useNavigation();
  if (featureIsHidden(useAppFeatures().institutionalLoan)) return null;
  // The handler is chosen during render: onDisabledPress if the button is disabled and one was
  // given, otherwise the navigation.
  return (
    <ActionButton
      disabled={disabled}
      Icon={Landmark}
      label="balance.action.institutionalLoan"
      onPress={(disabled && onDisabledPress) || (() => navigation.navigate('InstitutionalLoan'))}
      testID="Balance/action/institutionalLoan"
    />
  );
}

export function BalanceEarnAction() {
  // Called before the feature check, so that the hook runs even on renders that draw nothing.
  const open = useLendingNavigation();
  if (featureIsHidden(useAppFeatures().earn)) return null;
  return (
    <ActionButton
      Icon={Sprout}
      label="balance.action.lending"
      onPress={open}
      testID="Balance/action/lending"
    />
  );
}

/** A bot that is begun at the real balance is a real one. */
export async function balanceCreateBotPress(): Promise<void> {
  // Demo mode has to end before the modal opens, or a bot chosen there would begin in the demo.
  // The store is read through getState because this is a plain function, where hooks can't be
  // used.
  botDemoStore.getState().actions.exitDemoMode();
  await modalPresent(BotTypesModal, undefined);
}

/**
 * Takes no props and leaves the press to the exported function above, so a bot can be started the
 * same way without this button.
 */
export function BalanceCreateBotAction() {
  return (
    <ActionButton
      Icon={Bot}
      label="balance.action.createBot"
      onPress={balanceCreateBotPress}
      testID="Balance/action/createBot"
    />
  );
}
