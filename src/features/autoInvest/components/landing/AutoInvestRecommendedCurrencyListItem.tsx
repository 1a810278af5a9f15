/*
 * Shows one recommended currency as a row with its icon, ticker, name and percentage. A press
 * hands the ticker to autoInvestNavigateToCreate, so the form opens with that currency and the row
 * needs no callback from its list.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { Icon, Row } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { AutoInvestRecommendedCurrency } from '../../core/api/autoInvestOffer';
import { autoInvestNavigateToCreate } from '../../utils/autoInvestNavigation';
import { InvestPercentBadge } from '../InvestFigures';

/** Opens the form for its currency. */
export function AutoInvestRecommendedCurrencyListItem({
  item: { pnlPerc, ticker },
}: {
  item: AutoInvestRecommendedCurrency;
}) {
  const navigation = useNavigation();
  // Undefined until the currency's details are there; the row then shows the ticker without a
  // name.
  const name = useCurrencyMeta(ticker).data?.name;
  return (
    <Row
      onPress={() => autoInvestNavigateToCreate(navigation, ticker)}
      testID={`AutoInvestRecommended/${ticker}`}
    >
      <TickerIcon size={32} ticker={ticker} />
      <Row.TextBlock subTitle={name} title={ticker} />
      <InvestPercentBadge percent={pnlPerc} />
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}
