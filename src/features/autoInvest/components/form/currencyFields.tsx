// What a plan pays with, and what it buys.

import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  type CurrencyDelistMeta,
  currencyDelistMetaMake,
} from '#/shared/currency/core/currencyMeta';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import { currencyDelistModalPresentIfNeeded } from '#/shared/currency/delist/currencyDelistModalPresent';
import {
  AlertSimple,
  type FormHandle,
  formUnitChange,
  ModalClosedError,
  modalLazy,
  modalPresent,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  useFormValue,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import { AutoInvestBalance } from '../../core/autoInvestEnums';
import { type AutoInvestFormValues, isConvertFiatToFiat } from '../../core/autoInvestForm';
import { AutoInvestFieldDropList } from '../schedule/scheduleFields';

/**
 * The handle is passed down instead of the values, so each component subscribes to just the values
 * it picks with useFormValue.
 */
export type AutoInvestFormProps = { form: FormHandle<AutoInvestFormValues> };

/**
 * The dynamic import keeps the picker's module from loading together with the form.
 */
const ConvertCurrencyModal = modalLazy(() =>
  import('#/features/convert/components/currency/ConvertCurrencyModal').then(
    (m) => m.ConvertCurrencyModal,
  ),
);

/** Lets the sheet before a notice close, and the notice before the next one. */
const NOTICE_PAUSE = 300;

/** Gives the function that tells the user of those of the currencies that will be delisted. */
export function useAutoInvestDelisting() {
  // The returned function works with the list from the render that created it, also after its
  // pauses.
  const currencies = useQuery(currencyListQuery()).data;
  const isInFront = useIsInFrontGet();
  // A missing ticker gives a falsy result, which the caller takes as nothing to tell.
  const delistingOf = (ticker?: string) =>
    ticker && currencyDelistMetaMake(ticker, currencyCacheGetMeta(currencies, ticker));
  // Asked right before the notice and not when the currency was chosen, because the user may have
  // moved on during the pause.
  const announce = (meta: CurrencyDelistMeta) =>
    isInFront() && currencyDelistModalPresentIfNeeded(meta);

  // When both currencies have a notice, it waits 300 ms, shows the first until that is settled,
  // waits another 300 ms and shows the second. The notices never overlap, as each one is awaited.
  return async (ticker: string, secondTicker?: string) => {
    const first = delistingOf(ticker);
    if (first) {
      await sleep(NOTICE_PAUSE);
      await announce(first);
      await sleep(NOTICE_PAUSE);
    }
    const second = delistingOf(secondTicker);
    if (second) await announce(second);
  };
}

type CurrencyFieldProps = AutoInvestFormProps & {
  /** The one that the amount is in. */
  amountName: 'giveCurrency' | 'receiveCurrency';
  /**
   * Tickers that the picker must not offer. The list is undefined until its query has data and
   * then counts as empty.
   */
  excluded?: string[];
  /** A plan keeps its currencies. */
  isEdit?: boolean;
  label: string;
  style?: StyleProp<ViewStyle>;
};

/**
 * One component for both sides: the side decides which form value it owns and which one is the
 * other currency of the pair.
 */
function CurrencyField(props: CurrencyFieldProps & { side: ConvertDirection }) {
  const { amountName, excluded = [], form, isEdit, label, side, style } = props;
  const [name, otherName] =
    side === ConvertDirection.From
      ? (['giveCurrency', 'receiveCurrency'] as const)
      : (['receiveCurrency', 'giveCurrency'] as const);
  const ticker = useFormValue(form, ({ values }) => values[name]);
  const delistingShow = useAutoInvestDelisting();

  // Choosing the currency of the other side swaps the two. With EUR to BTC, picking BTC as the one
  // to pay with gives BTC to EUR. Both values go into one call, so the form does not pass through
  // a state with BTC on both sides.
  const choose = ({ value }: { value: string }) => {
    const isSwap = value === form.getFieldValue(otherName);
    // The amount loses its meaning when its own unit changes. If it is in BTC, going from EUR to
    // USD on the paying side leaves it alone, but a swap changes both units and so affects it in
    // either mode.
    const hasAmount = isSwap || name === amountName;
    // The price limits depend on both currencies, so they are listed for any change.
    formUnitChange(form, { [name]: value, ...(isSwap && { [otherName]: ticker }) }, [
      'lowerPrice',
      'upperPrice',
      ...(hasAmount ? (['amount'] as const) : []),
    ]);
    // Not awaited: the choice is complete, and the notice itself waits for the picker to close.
    void delistingShow(value);
  };
  // Only the field's own ticker is added to the excluded ones. The other side's ticker stays on
  // offer, since picking it is how the user swaps. Nothing changes in the form unless the picker
  // resolves.
  const open = () =>
    modalPresent(ConvertCurrencyModal, {
      balance: AutoInvestBalance.Spot,
      excluded: [...excluded, ticker],
      hideHistory: true,
      side,
    }).then(choose);

  return (
    <AutoInvestFieldDropList
      disabled={isEdit}
      label={label}
      onPress={open}
      placeholder="0"
      style={style}
      testID={`AutoInvest/${name}`}
      value={ticker || undefined}
      willNeverError
    >
      <TickerIcon size={24} ticker={ticker} />
    </AutoInvestFieldDropList>
  );
}

/**
 * Bound to the paying side, so it edits giveCurrency and swaps with receiveCurrency.
 */
export function AutoInvestCreateAmountSizeGive(props: CurrencyFieldProps) {
  return <CurrencyField {...props} side={ConvertDirection.From} />;
}

/**
 * Bound to the buying side, so it edits receiveCurrency and swaps with giveCurrency.
 */
export function AutoInvestCreateAmountSizeReceive(props: CurrencyFieldProps) {
  return <CurrencyField {...props} side={ConvertDirection.To} />;
}

/**
 * Both queries are called on each render, as hooks must be, but only the one for the source is
 * enabled. The result is undefined until that balance has loaded.
 */
function useSpendable(source: AutoInvestBalance, ticker: string): string | undefined {
  const isMain = source === AutoInvestBalance.Main;
  const main = useQueryRealtime(balanceMainQuery(), { enabled: isMain }).data;
  const spot = useQueryRealtime(balanceSpotQuery(), { enabled: !isMain }).data;
  if (isMain) return main && balanceMainSpendable(main[ticker]);
  // A loaded spot balance without an entry for the ticker means that there is nothing to spend,
  // which differs from a balance not yet known.
  return spot && (spot[ticker]?.available ?? '0');
}

/** What there is to pay with. Plans that were made with the card pay from the main balance. */
export function AutoInvestCreateBalance({
  form,
  source = AutoInvestBalance.Spot,
}: AutoInvestFormProps & { source?: AutoInvestBalance }) {
  const { maybeHide } = useBalanceHidden();
  const ticker = useFormValue(form, ({ values }) => values.giveCurrency);
  // Hiding comes last and covers the whole formatted text, ticker included.
  const available = maybeHide(formatMoney(useSpendable(source, ticker), ticker));
  const balance =
    source === AutoInvestBalance.Main
      ? t('autoInvest.create.mainBalance')
      : t('autoInvest.create.tradeBalance');
  return (
    <View style={styles.balance}>
      <Text variant="body-s">{t('autoInvest.create.give')}</Text>
      <Text testID="AutoInvest/balance" variant="body-s">{`${balance} ${available}`}</Text>
    </View>
  );
}

/**
 * Warns while the pair is being chosen but stops nothing. The submission is stopped by the check
 * from useFiatToFiatRefuse, which applies the same test.
 */
export function AutoInvestCreateFiatToFiatAlert({ form }: AutoInvestFormProps) {
  const currencies = useQuery(currencyListQuery()).data;
  const give = useFormValue(form, ({ values }) => values.giveCurrency);
  const receive = useFormValue(form, ({ values }) => values.receiveCurrency);
  if (!isConvertFiatToFiat(give, receive, currencies)) return null;
  return (
    <AlertSimple
      Icon={TriangleAlert}
      text={t('autoInvest.create.fiatAlert.description')}
      title={t('autoInvest.create.fiatAlert.title')}
    />
  );
}

/** Gives the check that ends a submission, with a word, when both currencies are fiat money. */
export function useFiatToFiatRefuse() {
  const currencies = useQuery(currencyListQuery()).data;
  // Returns quietly for a pair that is allowed. Otherwise the toast gives the reason, and the
  // error ends the submission in the way a closed sheet would.
  return ({ giveCurrency, receiveCurrency }: AutoInvestFormValues) => {
    if (!isConvertFiatToFiat(giveCurrency, receiveCurrency, currencies)) return;
    toastErrorShow(t('autoInvest.create.fiatAlert.title'));
    throw new ModalClosedError();
  };
}

/**
 * The amount moves to a second line when it does not fit beside its label.
 */
const styles = Styles.create({
  balance: {
    columnGap: SPACE.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
});
