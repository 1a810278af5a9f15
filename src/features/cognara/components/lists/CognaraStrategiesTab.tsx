/*
 * Shows one tab of strategies with the portfolio's totals above them, and for stopped strategies a
 * period filter. The selected tab belongs to the parent, while the period is held here; both go
 * into useCognaraStrategies, which returns the portfolio, the list and its rows. Placeholders
 * stand in for everything until the portfolio settles, then the header is built and handed to the
 * shared list.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { ButtonPlainLink, ButtonSimple, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { CognaraPeriodField } from '#/shared/time/CognaraPeriodField';
import type { DateRange } from '#/shared/time/dateRange';
import { useCognaraStrategies } from '../../core/useCognaraStrategies';
import { cognaraMoneyFormat } from '../../utils/cognaraFormat';
import { cognaraFundsIsGain } from '../../utils/cognaraFunds';
import { CognaraBones, CognaraDivider } from '../CognaraPanel';
import {
  CognaraStrategiesContent,
  CognaraStrategyTabs,
  CognaraTradeTotal,
  useCognaraNewChat,
} from './CognaraStrategiesContent';

/** The main screen's running or stopped strategies, below what they come to. */
export function CognaraStrategiesTab({
  onTabChange,
  tab,
}: {
  onTabChange: (tab: CognaraTab) => void;
  tab: CognaraTab;
}) {
  const { maybeHide } = useBalanceHidden();
  // Held outside the tab-specific part, so a chosen period survives a visit to the other tab for
  // as long as this component stays mounted.
  const [stoppedRange, setStoppedRange] = useState<DateRange>();
  const { list, portfolio, strategies } = useCognaraStrategies(tab, stoppedRange);
  const newChat = useCognaraNewChat(tab);
  // A period left over from the stopped tab doesn't count as a filter on the active one.
  const isFiltered = tab === CognaraTab.Stopped && stoppedRange !== undefined;
  // Has to stay below the hooks, which must run on every render. A portfolio that failed is no
  // longer pending, so the screen goes on without its data.
  if (portfolio.isPending) return <CognaraBones count={4} height={200} />;

  const { asset = CURRENCY_STABLE, claimableAmount, running, totalAmount } = portfolio.data ?? {};
  // Hides the totals only when a portfolio came with neither figure. With no total but a claimable
  // amount of 5, the block stays: CognaraTradeTotal returns null and the claimable amount stands
  // alone. A total of 0 also counts as present.
  const isAddedUp = !portfolio.data || (totalAmount ?? claimableAmount) != null;
  const header = (
    <View style={styles.header}>
      {isAddedUp && (
        <>
          <View style={[styles.row, styles.totals]}>
            <CognaraTradeTotal portfolio={portfolio.data} />
            {cognaraFundsIsGain(claimableAmount) && (
              <View style={styles.claimable}>
                <Text>{t('cognara.strategy.claimable')}</Text>
                <Text variant="accent-s">
                  {maybeHide(cognaraMoneyFormat(claimableAmount, asset))}
                </Text>
              </View>
            )}
          </View>
          <CognaraDivider />
        </>
      )}
      <CognaraStrategyTabs onTabChange={onTabChange} running={running} tab={tab} />
      {tab === CognaraTab.Stopped && (
        <View style={[styles.row, styles.filter]}>
          <View style={styles.period}>
            <CognaraPeriodField
              emptyText={t('cognara.strategies.stoppedDate')}
              onSelect={setStoppedRange}
              value={stoppedRange}
            />
          </View>
          {isFiltered && (
            <ButtonSimple
              Button={ButtonPlainLink}
              onPress={() => setStoppedRange(undefined)}
              testID="CognaraStrategiesAnyDate"
              text={t('cognara.strategies.anyDate')}
            />
          )}
        </View>
      )}
    </View>
  );
  // Under a chosen period an empty list may only mean that nothing stopped in those days, so the
  // offer of a new chat is withheld.
  return (
    <CognaraStrategiesContent
      ListHeaderComponent={header}
      list={list}
      onNewChat={isFiltered ? undefined : newChat}
      strategies={strategies}
    />
  );
}

/**
 * The totals may wrap, which moves the claimable amount below the total when the two don't fit
 * side by side.
 */
const styles = Styles.create({
  header: { gap: SPACE.m, paddingBottom: SPACE.m },
  row: { flexDirection: 'row', gap: SPACE.m },
  totals: { flexWrap: 'wrap' },
  claimable: { alignItems: 'flex-end', gap: SPACE.s },
  filter: { alignItems: 'center' },
  period: { flex: 1 },
});
