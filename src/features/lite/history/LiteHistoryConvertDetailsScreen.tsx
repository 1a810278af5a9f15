/*
 * Shows a single conversion from the data carried in the route's params; only the meta of the
 * received currency is looked up. The received amount becomes the title, and the given amount,
 * rate, ID and time go into the table. The same ID is passed to the support button in the header.
 */
import { useCryptoCardBalanceHidden } from '#/features/cryptoCard/core/useCryptoCardAmounts';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { Screen, SPACE } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  LiteHistoryDetailsHeader,
  LiteHistoryDetailsTable,
  liteHistoryRateTexts,
} from './liteHistoryDetails';

/** One conversion, as the pressed row knew it. */
export function LiteHistoryConvertDetailsScreen() {
  // The whole conversion has to be in the params: nothing here fetches it by ID, so there is no
  // loading or not-found state, and later changes to it don't show.
  const { convert } = useRoute<'LiteHistoryConvertDetails'>().params;
  const { createdAt, giveAmount, giveTicker, id, receiveAmount, receiveTicker } = convert;
  const currency = useCurrencyMeta(receiveTicker).data;
  const { maybeHide } = useCryptoCardBalanceHidden();
  // The header is set from inside the screen because its support button needs this conversion's
  // ID.
  useNavigationOptions(useNavigation(), {
    headerRight: () => (
      <SupportTransactionHeaderButton transaction={{ id, type: SupportTransactionType.Convert }} />
    ),
    headerTitle: t('liteHistory.details.convert'),
  });
  // The title and the given amount both go through this, so hidden balances stay hidden. The rate
  // helper gets the plain amounts instead, as it needs both sides with their tickers.
  const amountText = (amount: string, ticker: string) => maybeHide(formatMoney(amount, ticker));
  return (
    <Screen testID="LiteHistoryConvertDetails">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.m }}>
        <LiteHistoryDetailsHeader
          currency={currency}
          title={amountText(receiveAmount, receiveTicker)}
        />
        <LiteHistoryDetailsTable
          {...liteHistoryRateTexts(
            { amount: giveAmount, ticker: giveTicker },
            { amount: receiveAmount, ticker: receiveTicker },
          )}
          canCopyId
          give={amountText(giveAmount, giveTicker)}
          id={id}
          time={createdAt}
        />
      </Screen.Content>
    </Screen>
  );
}
