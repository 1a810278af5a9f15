// The rows in which a plan's result is told.

import { View } from 'react-native';
import { InvestPercentBadge } from '#/features/autoInvest/components/InvestFigures';
import { investPnlFormat } from '#/features/autoInvest/utils/autoInvestFormat';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeDefault,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  type Color,
  Row,
  RowSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { durationFromSeconds } from '#/shared/time/duration';
import type {
  BundlePlan,
  BundlePlanAsset,
  BundleTransactionAsset,
} from '../../core/api/bundlePlans';
import { BundleStatus } from '../../core/bundlesEnums';
import { bundlesFormatRunningTime } from '../../utils/bundlesFormat';

type OfPlan = { plan: BundlePlan };

export function BundlesStatusBadge({ status }: { status: BundleStatus }) {
  // Partial, because just these two statuses have a badge of their own; any other, such as
  // Inactive, falls back to BadgeDefault. The text is looked up by the status in each case, so a
  // new status needs a string under bundles.status.
  const badges: Partial<Record<BundleStatus, BadgeMember>> = {
    [BundleStatus.Active]: BadgeSuccess,
    [BundleStatus.Pause]: BadgeWarning,
  };
  return (
    <BadgeSimple Badge={badges[status] ?? BadgeDefault} text={t(`bundles.status.${status}`)} />
  );
}

/**
 * The title is passed in because the same profit is named differently for a running plan and a
 * deactivated one. The amount goes through maybeHide, while the percentage is handed to its badge
 * as it is.
 */
function BundlesPnlRow({ plan, title }: OfPlan & { title: string }) {
  const { maybeHide } = useBalanceHidden();
  // Shrinking and wrapping let the badge move to a second line when the amount is long, where it
  // would otherwise be pushed past the edge of the row.
  return (
    <Row>
      <Row.Title>{title}</Row.Title>
      <Row.Content style={{ flexShrink: 1, flexWrap: 'wrap', justifyContent: 'flex-end' }}>
        <Row.Text>{maybeHide(investPnlFormat(plan.pnl, plan.quoteCurrency))}</Row.Text>
        <InvestPercentBadge percent={plan.pnlPerc} />
      </Row.Content>
    </Row>
  );
}

/**
 * `amountHeld` counts units of the asset itself, so the ticker doubles as the currency to format
 * it in.
 */
function BundlesPlanSummaryAssetRow({ asset: { amountHeld, ticker } }: { asset: BundlePlanAsset }) {
  // The name comes from a query of its own; as long as it is missing, the ticker stands as the
  // title.
  const name = useCurrencyMeta(ticker).data?.name;
  const { maybeHide } = useBalanceHidden();
  return (
    <RowSimple
      testID={`BundlesAsset/${ticker}`}
      text={maybeHide(formatMoney(amountHeld, ticker))}
      title={name ?? ticker}
    />
  );
}

/**
 * The confirm modals leave `cardColor` out and get bgLayer2; a caller on another background can
 * pass its own.
 */
type BundlesPlanSummaryProps = OfPlan & { cardColor?: Color };

/** Profit, running time and holdings. */
export function BundlesPlanSummary({ cardColor = 'bgLayer2', plan }: BundlesPlanSummaryProps) {
  // The holdings have three cases: a missing list gives FORMAT_MISSING, an empty one says that
  // there are no assets, and a filled one gives a row for each asset. The test on the length is
  // true for both undefined and 0, so the inner check has to tell unknown from none. Assets are
  // keyed by ticker, so each ticker may occur just once.
  return (
    <View style={{ gap: SPACE.s }}>
      <Row.Container backgroundColor={cardColor}>
        <BundlesPnlRow
          plan={plan}
          title={t(
            plan.deactivatedAt ? 'autoInvest.plans.pnlFinal' : 'bundles.planDetail.profitAndLoss',
          )}
        />
        <RowSimple
          text={bundlesFormatRunningTime(durationFromSeconds(plan.runningTime), t)}
          title={t('bundles.planDetail.runningTime')}
        />
      </Row.Container>
      <Text.Heading style={{ marginTop: SPACE.s }} variant="h5">
        {t('bundles.planDetail.assets')}
      </Text.Heading>
      <Row.Container backgroundColor={cardColor}>
        {plan.assets?.map((asset) => (
          <BundlesPlanSummaryAssetRow asset={asset} key={asset.ticker} />
        ))}
        {!plan.assets?.length && (
          <Row>
            <Row.Title>{plan.assets ? t('bundles.planDetail.noAssets') : FORMAT_MISSING}</Row.Title>
          </Row>
        )}
      </Row.Container>
    </View>
  );
}

/**
 * The caller picks the asset and names its role in `title`. The percentage is the asset's own, not
 * the plan's.
 */
export function BundlesPerformerRow({ asset, title }: { asset: BundlePlanAsset; title: string }) {
  return (
    <Row>
      <Row.Title>{title}</Row.Title>
      <Row.Content>
        <TickerIcon size={16} ticker={asset.ticker} />
        <Row.Text>{asset.ticker}</Row.Text>
        <InvestPercentBadge percent={asset.pnlPerc} />
      </Row.Content>
    </Row>
  );
}

type HistoryAssetRowProps = { item: BundleTransactionAsset; quoteCurrency: string };

/**
 * Two currencies meet in this row: `amount` is counted in the currency bought,
 * `historicQuoteAmount` in the quote currency, which belongs to the purchase as a whole and is
 * therefore passed in beside the item.
 */
export function BundlesPlanHistoryAssetRow({ item, quoteCurrency }: HistoryAssetRowProps) {
  const name = useCurrencyMeta(item.currency).data?.name;
  // Both amounts are hidden together, as either one would let the other be worked out from the
  // price.
  const { maybeHide } = useBalanceHidden();
  return (
    <Row style={{ paddingVertical: SPACE.xs }}>
      <Row.Title>{name ?? item.currency}</Row.Title>
      <Row.Item position="end" style={{ flexDirection: 'column' }}>
        <Row.Text>{maybeHide(formatMoney(item.amount, item.currency))}</Row.Text>
        <Row.Text color="text" variant="body-s">
          {maybeHide(formatMoney(item.historicQuoteAmount, quoteCurrency, { prec: 2 }))}
        </Row.Text>
      </Row.Item>
    </Row>
  );
}
