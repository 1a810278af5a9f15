// One row for each kind of record.

import {
  CryptoCardTransactionCategoryIcon,
  cryptoCardTransactionCategoryName,
} from '#/features/cryptoCard/components/cryptoCardCategories';
import type { CryptoCardTransactionRecord } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import {
  cryptoCardTransactionAmountFormat,
  cryptoCardTransactionAmountTotal,
} from '#/features/cryptoCard/core/cryptoCardTransactionRules';
import { useCryptoCardBalanceHidden } from '#/features/cryptoCard/core/useCryptoCardAmounts';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { HistoryAutoInvestStatus } from '#/features/history/products/core/historyAutoInvest';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CurrencyIcon } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { liteHistoryCardRowStatus } from './core/liteHistoryCard';
import {
  type LiteHistoryAutoBuyItem,
  type LiteHistoryConvertItem,
  liteHistoryAutoBuyRowStatus,
  liteHistoryAutoBuySubtitle,
} from './core/liteHistoryConvert';
import {
  type LiteHistoryEarnItem,
  liteHistoryEarnPlanTargetId,
  liteHistoryEarnSign,
} from './core/liteHistoryEarn';
import {
  LiteHistoryMoneyDetailsType as Details,
  LiteHistoryEarnPlanKind,
  LiteHistoryEarnPlanState,
  LiteHistoryMoneyKind,
} from './core/liteHistoryEnums';
import {
  liteCaptureHistoryAutoBuyClick,
  liteCaptureHistoryCardClick,
  liteCaptureHistoryConvertClick,
  liteCaptureHistoryEarnClick,
  liteCaptureHistoryMoneyClick,
} from './core/liteHistoryFeedCapture';
import {
  type LiteHistoryMoneyItem,
  liteHistoryMoneyCanOpen,
  liteHistoryMoneyRowStatus,
  liteHistoryMoneySubtitle,
  liteHistoryMoneyTitle,
} from './core/liteHistoryMoney';
import { LiteHistoryFeedRow, liteHistoryFeedAmount } from './liteHistoryFeedRow';
import { LiteHistoryProTargetType, liteHistoryProOpen } from './liteHistoryProOpen';

type OfCurrencies = { currencies: CurrencyCache | undefined };

function CurrencyImage({ currencies, ticker }: OfCurrencies & { ticker: string }) {
  // Undefined when no metadata is found, and the icon is then rendered without an address.
  const url = currencyCacheGetMeta(currencies, ticker)?.image;
  return <CurrencyIcon recyclingKey={ticker} size={32} url={url} />;
}

/** Opens what a row of money leads to. */
function liteHistoryMoneyOpen(
  navigation: StackNavigation,
  { details: { botType, id, type }, kind }: LiteHistoryMoneyItem,
): unknown {
  // A code is told by its kind and not by the type of its details.
  const isCode =
    kind === LiteHistoryMoneyKind.CodeActivated || kind === LiteHistoryMoneyKind.CodeCreated;
  // Checked before the id, because this target carries none: a record with a null id still opens
  // it. A code of the same type is left for the code screen below.
  if (type === Details.KxtBoost && !isCode) {
    return liteHistoryProOpen(navigation, { type: LiteHistoryProTargetType.KxtBoost });
  }
  // From here on the screens need an id, so a record without one leads nowhere.
  if (id === null) return undefined;
  // Has to come before the checks by type, or a code whose type is Deposit would open the details
  // of a deposit.
  if (isCode) return navigation.navigate('HistoryCodeDetails', { id });
  if (type === Details.Deposit) return navigation.navigate('HistoryDepositDetails', { id });
  if (type === Details.Withdraw) return navigation.navigate('HistoryWithdrawDetails', { id });
  if (type === Details.Transfer) return navigation.navigate('HistoryTransferDetails', { id });
  if (type === Details.MiningPoolReward) {
    return navigation.navigate('HistoryMiningPoolRewardDetails', { id });
  }
  // Bots, like the type after them, are shown in the pro app, so the mode is switched on the way.
  // The types above navigate directly.
  if (type === Details.Bot) {
    return liteHistoryProOpen(navigation, { botType, id, type: LiteHistoryProTargetType.Bot });
  }
  if (type === Details.Cognara) {
    return liteHistoryProOpen(navigation, { id, type: LiteHistoryProTargetType.Cognara });
  }
  // The remaining types have no screen here. The row asks liteHistoryMoneyCanOpen whether it can
  // be pressed, so that function and this one have to agree on what opens.
  return undefined;
}

type LiteHistoryMoneyRowProps = OfCurrencies & { item: LiteHistoryMoneyItem; withDate?: boolean };

export function LiteHistoryMoneyRow({ currencies, item, withDate }: LiteHistoryMoneyRowProps) {
  const navigation = useNavigation();
  // maybeHide gets the finished text, so the sign and the ticker go through it together with the
  // amount.
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { amount, createdAt, id, sign, status, ticker } = item;
  // The tap is captured first. The result of the opening is returned, so the promise of a switch
  // to the pro app reaches the caller instead of being dropped.
  const open = () => {
    liteCaptureHistoryMoneyClick(item);
    return liteHistoryMoneyOpen(navigation, item);
  };
  return (
    <LiteHistoryFeedRow
      amount={maybeHide(liteHistoryFeedAmount(amount, ticker, sign))}
      image={<CurrencyImage currencies={currencies} ticker={ticker} />}
      onPress={liteHistoryMoneyCanOpen(item) ? open : undefined}
      sign={sign}
      status={liteHistoryMoneyRowStatus(status)}
      subtitle={liteHistoryMoneySubtitle(item)}
      testID={`LiteHistoryMoney/${id}`}
      time={createdAt}
      title={liteHistoryMoneyTitle(item, ticker)}
      withDate={withDate}
    />
  );
}

function earnOpen(navigation: StackNavigation, { plan, ticker }: LiteHistoryEarnItem): void {
  // Plans that aren't Fixed count as Flex, so a new kind would land there unless it is handled
  // here.
  const type =
    plan.kind === LiteHistoryEarnPlanKind.Fixed ? EarnFilterTabs.Fixed : EarnFilterTabs.Flex;
  // The two screens take the same params. The id is derived from the plan and isn't the id of the
  // record.
  const params = { id: liteHistoryEarnPlanTargetId(plan), ticker, type };
  // An active plan opens its own details and a closed one its history. A plan in neither state
  // opens nothing, though the tap is captured by then.
  if (plan.state === LiteHistoryEarnPlanState.Active)
    navigation.navigate('EarnPlanDetails', params);
  if (plan.state === LiteHistoryEarnPlanState.Closed)
    navigation.navigate('HistoryEarnDetails', params);
}

export function LiteHistoryEarnRow({
  currencies,
  item,
}: OfCurrencies & { item: LiteHistoryEarnItem }) {
  const navigation = useNavigation();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { amount, createdAt, id, kind, plan, ticker } = item;
  // Derived from the kind and not read from the record; the amount text and the row get the same
  // sign.
  const sign = liteHistoryEarnSign(kind);
  return (
    <LiteHistoryFeedRow
      amount={maybeHide(liteHistoryFeedAmount(amount, ticker, sign))}
      image={<CurrencyImage currencies={currencies} ticker={ticker} />}
      onPress={() => {
        liteCaptureHistoryEarnClick(item);
        earnOpen(navigation, item);
      }}
      sign={sign}
      subtitle={t(`liteHistory.earn.plan.${plan.kind}`)}
      testID={`LiteHistoryEarn/${id}`}
      time={createdAt}
      title={t(`liteHistory.earn.title.${kind}`)}
    />
  );
}

type LiteHistoryConvertRowProps = OfCurrencies & { convert: LiteHistoryConvertItem };

/**
 * The received side gives the main amount and the icon, and the given one goes into the note. The
 * title reads from given to received, as in BTC → ETH.
 */
export function LiteHistoryConvertRow({ convert, currencies }: LiteHistoryConvertRowProps) {
  const navigation = useNavigation();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { createdAt, giveAmount, giveTicker, id, receiveAmount, receiveTicker } = convert;
  // Hiding is applied to the amount before it goes into the translated note, so the words around
  // it stay.
  const amountText = (amount: string, currency: string) => maybeHide(formatMoney(amount, currency));
  return (
    <LiteHistoryFeedRow
      amount={amountText(receiveAmount, receiveTicker)}
      amountNote={t('liteHistory.convert.giveAmount', {
        amount: amountText(giveAmount, giveTicker),
      })}
      image={<CurrencyImage currencies={currencies} ticker={receiveTicker} />}
      onPress={() => {
        liteCaptureHistoryConvertClick(convert);
        // The record itself travels in the params, unlike an automatic purchase, which passes its
        // id.
        navigation.navigate('LiteHistoryConvertDetails', { convert });
      }}
      testID={`LiteHistoryConvert/${id}`}
      time={createdAt}
      title={`${giveTicker} → ${receiveTicker}`}
    />
  );
}

export function LiteHistoryAutoBuyRow({
  currencies,
  item,
}: OfCurrencies & { item: LiteHistoryAutoBuyItem }) {
  const navigation = useNavigation();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { createdAt, giveAmount, giveCurrency, id, interval, receiveCurrency, status } = item;
  // Decides which side is shown. A completed purchase of 0.001 BTC for 50 USDT shows 0.001 BTC,
  // with the 50 USDT in the note. In another status it shows 50 USDT and no note, while the icon
  // and the title still name BTC.
  const isCompleted = status === HistoryAutoInvestStatus.Completed;
  // Unlike for conversions, an amount may be null here, and it goes to formatMoney as it is.
  const amountText = (amount: string | null, currency: string) =>
    maybeHide(formatMoney(amount, currency));
  // A purchase that hasn't happened has bought nothing: it tells what it was to cost.
  const give = amountText(giveAmount, giveCurrency);
  return (
    <LiteHistoryFeedRow
      amount={isCompleted ? amountText(item.receiveAmount, receiveCurrency) : give}
      amountNote={isCompleted ? t('liteHistory.convert.giveAmount', { amount: give }) : undefined}
      image={<CurrencyImage currencies={currencies} ticker={receiveCurrency} />}
      onPress={() => {
        liteCaptureHistoryAutoBuyClick(item);
        navigation.navigate('LiteHistoryAutoBuyDetails', { id });
      }}
      status={liteHistoryAutoBuyRowStatus(status)}
      subtitle={liteHistoryAutoBuySubtitle(interval)}
      testID={`LiteHistoryAutoBuy/${id}`}
      time={createdAt}
      title={t('liteHistory.money.title.bought', { asset: receiveCurrency })}
    />
  );
}

/**
 * Needs no currencies: the image is the icon of the category, and the amount is formatted by the
 * rules of the card.
 */
export function LiteHistoryCardRow({ transaction }: { transaction: CryptoCardTransactionRecord }) {
  const navigation = useNavigation();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { categoryLabel, createdAt, id, merchantName } = transaction;
  const total = cryptoCardTransactionAmountTotal(transaction);
  // The minus is put in front as text, so a total of '12.50' becomes '-12.50' and the other fields
  // of the total are kept. The total therefore has to come without a sign.
  const amount = cryptoCardTransactionAmountFormat({ ...total, amount: `-${total.amount}` });
  return (
    <LiteHistoryFeedRow
      amount={maybeHide(amount)}
      image={<CryptoCardTransactionCategoryIcon category={categoryLabel} size={20} />}
      onPress={() => {
        // Captured before leaving, in the same order as in the other rows.
        liteCaptureHistoryCardClick(transaction);
        navigation.navigate('CryptoCardTransactionDetails', { id });
      }}
      status={liteHistoryCardRowStatus(transaction)}
      subtitle={cryptoCardTransactionCategoryName(categoryLabel)}
      testID={`LiteHistoryCard/${id}`}
      time={createdAt}
      title={merchantName}
    />
  );
}
