/*
 * Shows one auto-invest purchase, found by the id in the route. The frame is given the query and
 * the texts for its signed-out and not-found states, and it hands the item to the render function
 * below. From there the item's status decides what is shown: a completed purchase has a received
 * amount and a rate, any other has only the ticker and, where there is one, a reason.
 */
import { useCryptoCardBalanceHidden } from '#/features/cryptoCard/core/useCryptoCardAmounts';
import { HistoryDetailsFrame } from '#/features/history/components/HistoryDetailsFrame';
import { HistoryAutoInvestStatus } from '#/features/history/products/core/historyAutoInvest';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { AlertSimple } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { type LiteHistoryAutoBuyItem, liteHistoryAutoBuyQuery } from './core/liteHistoryConvert';
import {
  LiteHistoryAutoBuyStatusBadge,
  LiteHistoryDetailsHeader,
  LiteHistoryDetailsTable,
  liteHistoryRateTexts,
} from './liteHistoryDetails';

function Purchase({ item }: { item: LiteHistoryAutoBuyItem }) {
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { createdAt, giveAmount, giveCurrency, id, reason, receiveAmount, receiveCurrency } = item;
  // Can be undefined, for instance while the meta loads; the header is rendered all the same.
  const currency = useCurrencyMeta(receiveCurrency).data;
  const isCompleted = item.status === HistoryAutoInvestStatus.Completed;
  // Both amounts pass through maybeHide, so the user's choice to hide balances holds on this
  // screen too. An amount added here should take the same way.
  const amountText = (amount: string, ticker: string) => maybeHide(formatMoney(amount, ticker));
  // For 50 EUR into 0.001 BTC, a completed purchase is titled with the BTC amount and gets its
  // rate from the two unformatted amounts. Otherwise the title is just BTC, and spreading false
  // adds no rate props to the table. The given amount is shown in both cases.
  return (
    <>
      <LiteHistoryDetailsHeader
        currency={currency}
        title={isCompleted ? amountText(receiveAmount, receiveCurrency) : receiveCurrency}
      >
        <LiteHistoryAutoBuyStatusBadge status={item.status} />
      </LiteHistoryDetailsHeader>
      {reason && (
        <AlertSimple text={t(`autoInvest.history.failure.${reason}`, { ticker: giveCurrency })} />
      )}
      <LiteHistoryDetailsTable
        {...(isCompleted &&
          liteHistoryRateTexts(
            { amount: giveAmount, ticker: giveCurrency },
            { amount: receiveAmount, ticker: receiveCurrency },
          ))}
        canCopyId
        give={amountText(giveAmount, giveCurrency)}
        id={id}
        time={createdAt}
      />
    </>
  );
}

/** One purchase of an auto-invest plan. */
export function LiteHistoryAutoBuyDetailsScreen() {
  // Only the id is taken from the route, so the screen can open without the item having been
  // loaded before.
  const { name, params } = useRoute<'LiteHistoryAutoBuyDetails'>();
  return (
    <HistoryDetailsFrame
      name={name}
      query={liteHistoryAutoBuyQuery(params.id)}
      supportType={SupportTransactionType.AutoInvestPlanTx}
      texts={{
        authText: t('history.state.auth.text'),
        authTitle: t('history.state.auth.title'),
        notFoundText: t('historyDetails.notFound.text'),
        notFoundTitle: t('historyDetails.notFound.title'),
        title: t('liteHistory.details.autoBuy'),
      }}
    >
      {(item) => <Purchase item={item} />}
    </HistoryDetailsFrame>
  );
}
