/*
 * Lets the holder of a card account pick coins to convert into the card's currency, and shows the
 * balance now, what the conversion brings and the balance after it. The account comes from the
 * gate; the potential balance query settles the target currency, in which the holdings are valued
 * and then narrowed to those that can be converted. Only the picked tickers are kept as state, and
 * the sums are worked out anew on each render. Next hands the picked coins, cut to transferable
 * amounts, to the confirm modal, and the screen goes back once that action is done.
 */
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Zap from 'lucide-react-native/icons/zap';
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  AlertSimple,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  Icon,
  type IconDrawing,
  modalPresent,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  Toggle,
  toastWarningShow,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { CRYPTO_CARD_SPEND_POWER_MAX_CURRENCIES as MAX } from '#/shared/other/core/constants/appConstants';
import type { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardHolding,
  type CryptoCardPotentialBalance,
  cryptoCardPotentialBalanceQuery,
} from '../core/api/cryptoCardCurrencies';
import { cryptoCardMoneyFormat } from '../core/cryptoCardTransactionRules';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import {
  cryptoCardWorth,
  useCryptoCardCurrencyListActive,
  useCryptoCardHoldings,
} from '../currencies/useCryptoCardCurrencies';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { CryptoCardSpendPowerConfirmModal } from './CryptoCardSpendPowerConfirmModal';
import { spendPowerAssets } from './spendPowerConversion';

/** At the exchange's worth where it tells one. */
function convertibles(held: CryptoCardHolding[], power: CryptoCardPotentialBalance | null) {
  // Joins the exchange's list with the holdings by ticker, in the list's order, so a coin has to
  // be in both. With BTC and SOL listed and BTC and ETH held, only BTC remains. Without a list
  // `told` is undefined and the holdings are offered as they are, while an empty list offers
  // nothing.
  const told = power?.assets?.flatMap((each) =>
    held
      .filter(({ asset }) => asset === each.asset)
      .map((holding) => recordFill<CryptoCardHolding>(each, holding)),
  );
  // Null is an answer and gives an empty list. Undefined means not loaded and has to be held back
  // by the caller, or the empty state would show during loading. The target currency is dropped
  // because there is nothing to convert it into.
  return power ? (told ?? held).filter(({ asset }) => asset !== power.equivalentAsset) : [];
}

export function CryptoCardSpendPowerScreen() {
  const infoShow = () =>
    void modalPresent(InfoModal, {
      description: t('cryptoCard.spendPower.info.text'),
      title: t('cryptoCard.spendPower.title'),
    });
  // The header stands outside the gate, so the info button doesn't depend on an account being
  // opened.
  return (
    <>
      <NavigationHeader
        right={<ButtonInfo Button={ButtonPlainPrimary} onPress={infoShow} testID="Info" />}
      />
      <CryptoCardGate>{(account) => <SpendPower {...account} />}</CryptoCardGate>
    </>
  );
}

function SpendPower({ accountId, currency: accountCurrency }: CryptoCardOpenedAccount) {
  const navigation = useNavigation();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const query = useQuery(cryptoCardPotentialBalanceQuery({ accountId }));
  const paying = useCryptoCardCurrencyListActive().data;
  // Tickers rather than holdings, so that amounts follow refreshed data. A ticker whose coin has
  // left `entries` may linger here, but it no longer counts in `chosen` and goes with the next
  // successful toggle.
  const [tickers, setTickers] = useState<string[]>([]);

  // Until the query has answered, the account's own currency stands in. If the two differ, the
  // holdings are then taken in the new currency, so nothing below may assume that it stays the
  // same between renders.
  const currency = query.data?.equivalentAsset ?? accountCurrency;
  const { data: held, queries } = useCryptoCardHoldings(currency);
  // Undefined while either source has no data, empty when nothing can be converted. The page below
  // tells these two apart.
  const entries = held && query.data !== undefined ? convertibles(held, query.data) : undefined;
  const chosen = entries?.filter(({ asset }) => tickers.includes(asset)) ?? [];
  const total = cryptoCardWorth(chosen);
  const money = (amount?: Decimal.Value) => maybeHide(cryptoCardMoneyFormat(amount, currency));
  // Counts only coins that pay already. Say BTC worth 100 pays and SOL worth 20 doesn't: `now` is
  // 100. With 100 of BTC and 20 of SOL chosen, `total` is 120, but `after` is 120 as well and not
  // 220, since the BTC was in `now`. If the target currency itself doesn't pay, no sum after the
  // conversion is given.
  const now = held && paying && cryptoCardWorth(held.filter(({ asset }) => paying.includes(asset)));
  // Coins that pay already are in the balance before, too.
  const after = paying?.includes(currency)
    ? now?.plus(cryptoCardWorth(chosen.filter(({ asset }) => !paying.includes(asset))))
    : undefined;

  const handleActiveChanged = (asset: string, isActive: boolean) => {
    // The toggled coin is taken out first, so switching it on twice can't list it twice. The limit
    // is checked against the others: with a limit of 5, a fifth coin joins four others, while a
    // sixth finds five and only brings the toast, its toggle staying off.
    const others = chosen.map((each) => each.asset).filter((each) => each !== asset);
    if (!isActive) setTickers(others);
    else if (others.length < MAX) setTickers([...others, asset]);
    else toastWarningShow(t('cryptoCard.spendPower.toast.maxAssets', { amount: MAX }));
  };
  // `fromAssets` may be shorter than `chosen`, as amounts that are cut to zero fall out. The
  // amount to receive is summed from the uncut entries and passed as a plain decimal string.
  const confirm = useAction(
    () =>
      modalPresent(CryptoCardSpendPowerConfirmModal, {
        accountId,
        fromAssets: spendPowerAssets(chosen, currency),
        toAsset: { amount: total.toFixed(), asset: currency },
      }),
    { onDone: () => navigation.goBack() },
  );
  // The button stays pressable with nothing chosen, so that the toast can say what is needed.
  const handleNext = () => {
    if (chosen.length > 0) void confirm.run();
    else toastWarningShow(t('cryptoCard.spendPower.toast.minAssets'));
  };

  return (
    <CryptoCardPage
      buttons={
        entries !== undefined &&
        entries.length > 0 && (
          <>
            <View>
              <CryptoCardSpendPowerBalanceCell amount={money(now)} Icon={CreditCard} name="now" />
              <CryptoCardSpendPowerBalanceCell
                amount={money(total)}
                Icon={ArrowRightLeft}
                name="receive"
              />
              {after && (
                <CryptoCardSpendPowerBalanceCell amount={money(after)} Icon={Zap} name="after" />
              )}
            </View>
            <ButtonSimple
              onPress={handleNext}
              testID="Next"
              text={t('cryptoCard.spendPower.next')}
            />
          </>
        )
      }
      text={t('cryptoCard.spendPower.text', { amount: MAX, currency })}
      title={t('cryptoCard.spendPower.title')}
    >
      {paying && !paying.includes(currency) && (
        <AlertSimple text={t('cryptoCard.spendPower.inactive', { currency })} />
      )}
      {entries === undefined && (
        <CryptoCardPageWaiting
          failed={t('cryptoCard.spendPower.failed')}
          queries={[query, ...queries]}
        />
      )}
      {entries?.length === 0 && (
        <ResultSimple
          text={t('cryptoCard.spendPower.empty.text')}
          title={t('cryptoCard.spendPower.empty.title')}
        />
      )}
      {entries !== undefined && entries.length > 0 && (
        <CryptoCardSettingsGroup>
          {entries.map(({ amount, asset, equivalent }) => {
            const isActive = tickers.includes(asset);
            // At the limit the coins not chosen are only dimmed. Their toggles still react, which
            // is how the user gets to see the toast about the limit.
            return (
              <View
                key={asset}
                style={[styles.cell, !isActive && chosen.length >= MAX && styles.beyondLimit]}
                testID={`Asset/${asset}`}
              >
                <TickerIcon size={32} ticker={asset} />
                <Text color="textHead" font="InterMedium" variant="body-l">
                  {asset}
                </Text>
                <View style={styles.figures}>
                  <Text adjustsFontSizeToFit color="textHead" font="InterMedium" numberOfLines={1}>
                    {money(equivalent.amount)}
                  </Text>
                  <Text adjustsFontSizeToFit numberOfLines={1} variant="body-s">
                    {maybeHide(formatAmount(amount, { currency: asset }))}
                  </Text>
                </View>
                <Toggle
                  accessibilityLabel={asset}
                  onValueChange={(value) => handleActiveChanged(asset, value)}
                  value={isActive}
                />
              </View>
            );
          })}
        </CryptoCardSettingsGroup>
      )}
    </CryptoCardPage>
  );
}

type BalanceCellProps = { amount: string; Icon: IconDrawing; name: 'after' | 'now' | 'receive' };

/**
 * `name` picks the translation as well as the test ID, so a new name needs a text of its own. The
 * `Icon` prop is renamed because the design system's `Icon` component draws it.
 */
function CryptoCardSpendPowerBalanceCell({ amount, Icon: Drawing, name }: BalanceCellProps) {
  return (
    <View style={styles.line}>
      <Icon color="accentGrey" Icon={Drawing} size={16} />
      <Text style={styles.grow}>{t(`cryptoCard.spendPower.${name}`)}</Text>
      <Text font="InterMedium" testID={`SpendPower/${name}`} variant="h5">
        {amount}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, minHeight: 60 },
  beyondLimit: { opacity: 0.5 },
  figures: { alignItems: 'flex-end', flex: 1, minWidth: 0 },
  grow: { flex: 1 },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, minHeight: 28 },
});
