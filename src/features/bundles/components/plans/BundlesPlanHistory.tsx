/*
 * Shows the purchases of one plan as a list. The plan's id selects the transactions, and each of
 * them becomes one container: a line for the purchase itself, then a line for each currency in it.
 * Quote amounts are told in the purchase's own quoteCurrency, which is also passed down to the
 * asset lines.
 */
import { InvestList } from '#/features/autoInvest/components/InvestList';
import { BundleTransactionStatus } from '#/shared/api/core/enums/bundleEnums';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { BadgeSimple, BadgeWarning, Row } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { type BundleTransaction, bundlesTransactionsQuery } from '../../core/api/bundlePlans';
import { BundlesPlanHistoryAssetRow } from './planRows';

function Purchase({ item }: { item: BundleTransaction }) {
  const { amount, assets, createdAt, quoteCurrency, reason, status } = item;
  // Unsuccessful alone swaps the amount for the failed badge; any other status shows the amount.
  const isFailed = status === BundleTransactionStatus.Unsuccessful;
  // A reason is told under the date whatever the status is, and without one there is no subtitle.
  // Assets are keyed by currency, so a currency may occur just once in a purchase.
  return (
    <Row.Container>
      <Row>
        <Row.TextBlock
          subTitle={reason && t(`autoInvest.history.failure.${reason}`, { ticker: quoteCurrency })}
          title={dateFormatSeconds(createdAt)}
        />
        <Row.Content>
          {isFailed ? (
            <BadgeSimple Badge={BadgeWarning} text={t('autoInvest.history.status.failed')} />
          ) : (
            <Row.Label>
              <OwnAmount>{formatMoney(amount, quoteCurrency)}</OwnAmount>
            </Row.Label>
          )}
        </Row.Content>
      </Row>
      {assets.map((asset) => (
        <BundlesPlanHistoryAssetRow
          item={asset}
          key={asset.currency}
          quoteCurrency={quoteCurrency}
        />
      ))}
    </Row.Container>
  );
}

/** A plan's purchases, each with what it bought. */
export function BundlesPlanHistory({ planId }: { planId: string }) {
  // The query calls its parameter bundleId, but the value is the plan's own id, as in the route to
  // the plan's detail.
  const query = useQueryInfinite(bundlesTransactionsQuery({ bundleId: planId }));
  return (
    <InvestList
      empty={{
        text: t('autoInvest.history.empty.text'),
        title: t('autoInvest.history.empty.title'),
      }}
      failedTitle={t('autoInvest.history.failed')}
      keyExtractor={({ id }) => id}
      query={query}
      renderItem={({ item }) => <Purchase item={item} />}
    />
  );
}
