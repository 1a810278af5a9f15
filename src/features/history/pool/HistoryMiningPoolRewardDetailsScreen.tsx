/*
 * Shows one reward of the mining pool, picked by the id in the route. The screen turns `params.id`
 * into a query and hands it to `HistoryDetailsFrame`, which calls back with the record for the
 * content to draw. Each record has two halves that meet in the content: the money comes from
 * `userTransaction`, the rest of the reward cell from `reward`.
 */
import { View } from 'react-native';
import { MiningPoolRewardCell } from '#/features/miningPool/components/rewards';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { HistoryRowCopy, Row, SPACE } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsCurrencySection,
} from '../components/historyDetailsRows';
import {
  type HistoryMiningPoolReward,
  historyMiningPoolRewardId,
  historyMiningPoolRewardQuery,
} from './core/historyMiningPool';

function HistoryMiningPoolRewardDetailsContent({
  reward,
  userTransaction: { amount, currency, externalId },
}: HistoryMiningPoolReward) {
  // `amount` and `ticker` come after the spread of `reward`, whose type leaves both out, so the
  // cell shows what was credited. The id row needs an `externalId`: with null there is none.
  return (
    <>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(currency).data} />
      <HistoryDetailsAmountSection
        amount={formatMoney(amount, currency)}
        title={t('history.miningPool.amount')}
      />
      <Row.Container>
        <View style={{ paddingHorizontal: SPACE.l }}>
          <MiningPoolRewardCell reward={{ ...reward, amount, ticker: currency }} />
        </View>
        {externalId && <HistoryRowCopy text={externalId} title={t('history.record.id')} />}
      </Row.Container>
    </>
  );
}

/** One reward of the mining pool. */
export function HistoryMiningPoolRewardDetailsScreen() {
  // `idOf` falls back to the route's id: a record with no `reward.id` and a null `externalId`
  // still gives `params.id`.
  const { name, params } = useRoute<'HistoryMiningPoolRewardDetails'>();
  return (
    <HistoryDetailsFrame
      idOf={(record) => historyMiningPoolRewardId(record) ?? params.id}
      name={name}
      query={historyMiningPoolRewardQuery(params.id)}
      supportType={SupportTransactionType.MiningReward}
      texts="miningPoolReward"
    >
      {(record) => <HistoryMiningPoolRewardDetailsContent {...record} />}
    </HistoryDetailsFrame>
  );
}
