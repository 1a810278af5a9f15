/*
 * Draws the small arrows button of an order form and decides where a press leads. Someone who
 * isn't logged in goes to the login screen, a spot order opens the ways to top up the currency it
 * spends, and any other mode goes to the transfer screen with collateral as the target.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import { ConvertTopUpSource } from '#/features/convert/core/ConvertTopUpSource';
import {
  ConvertCaptureTopUpBalanceAction,
  convertCaptureTopUpBalanceClick,
} from '#/features/convert/utils/analytics/convertCapture';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { actionStep } from '#/shared/action/actionStep';
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Icon, Pressable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormLocation } from '../../utils/analytics/tradeCaptureSources';

export type TradeFormDataTransferButtonProps = {
  /**
   * Tells apart orders placed from the chart; any other value, or none, is counted as the
   * terminal.
   */
  location?: TradeFormLocation;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeFormSide;
};

/**
 * Runs through useAction, with loading the modal's code as one step of it. The same source goes to
 * analytics and to the modal.
 */
async function topUpOffer(ticker: string, location: TradeFormLocation | undefined) {
  const source =
    location === TradeFormLocation.Chart
      ? ConvertTopUpSource.TradeChartOrder
      : ConvertTopUpSource.Terminal;
  const action = ConvertCaptureTopUpBalanceAction.Click;
  // Captured before the modal is loaded, so the click counts even if loading fails.
  convertCaptureTopUpBalanceClick({ action, currency: ticker, source });
  const { topUpMethodModalPresent } = await actionStep(
    loadUntilThere(() => import('#/features/topUp/components/TopUpMethodModal')),
  );
  await topUpMethodModalPresent({ source, ticker, transfer: { to: BalanceType.Spot } });
}

/** Brings money to where the order takes it from. */
export function TradeFormDataTransferButton({
  location,
  market,
  mode,
  side,
}: TradeFormDataTransferButtonProps) {
  const isLoggedIn = useIsLoggedIn();
  const navigation = useNavigation();
  const offer = useAction(topUpOffer);
  const press = () => {
    // Checked first, so that neither the top-up nor the transfer is reached without a login.
    if (!isLoggedIn) {
      navigation.navigate('Login');
    } else if (mode === TradeMode.Spot) {
      // A sale on BTC/USDT spends BTC, so BTC is what has to be topped up; a buy spends USDT.
      const ticker = side === TradeFormSide.Sell ? market.stockTicker : market.moneyTicker;
      void offer.run(ticker, location);
    } else {
      navigation.navigate('Transfer', { to: BalanceType.Collateral });
    }
  };
  return (
    <Pressable
      accessibilityLabel={t('trade.form.userData.transfer')}
      hitSlop={{ bottom: 12, left: 6, right: 12, top: 8 }}
      onPress={press}
      testID="Trade/Form/transfer"
    >
      <Icon color="link" Icon={ArrowLeftRight} size={14} />
    </Pressable>
  );
}
