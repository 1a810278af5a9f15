import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Icon, Pressable } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeMode } from '../../core/TradeMode';
import type { TradeFormLocation } from '../../utils/analytics/tradeCaptureSources';

export type TradeFormDataTransferButtonProps = {
  location?: TradeFormLocation;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeFormSide;
};

/** Moves money to where the order takes it from. */
export function TradeFormDataTransferButton({
  market,
  mode,
  side,
}: TradeFormDataTransferButtonProps) {
  const { t } = useTranslation();
  const isLoggedIn = useIsLoggedIn();
  const navigation = useNavigation();
  const press = () => {
    if (!isLoggedIn) {
      navigation.navigate('Login');
    } else if (mode === TradeMode.Spot) {
      const ticker = side === TradeFormSide.Sell ? market.stockTicker : market.moneyTicker;
      navigation.navigate('Transfer', { ticker, to: BalanceType.Spot });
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
