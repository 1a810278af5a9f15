/*
 * Renders the form for a new loan and passes the entered amount and ticker on to the BorrowConfirm
 * screen, so submitting here borrows nothing yet. The outer component settles the starting
 * currency, and the inner form owns the values; the amount field, its warnings and the additional
 * data all follow the ticker held there. Live collateral figures decide the maximum and which
 * notice appears under the amount. The submit schema reads the same collateral query from the
 * cache, so the limits shown and the limits checked come from one source.
 */
import Percent from 'lucide-react-native/icons/percent';
import { useState } from 'react';
import { View } from 'react-native';
import { tradeMarginAssetsQuery } from '#/features/trade/core/collateral/tradeCollateralWeights';
import { fundingDiscountArticleLink } from '#/features/trade/utils/links/tradeArticles';
import { browserOpen } from '#/platform/browserOpen';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { balancesMap } from '#/shared/currency/balance/balancesMap';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertAccent,
  AlertWarning,
  ButtonSimple,
  CurrencyIcon,
  FieldDropList,
  FieldLabelMax,
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  formSubmitErrorsReplace,
  formUnitChange,
  IconFramed,
  modalLazy,
  modalPresent,
  Row,
  Screen,
  ScreenStateAbsent,
  SPACE,
  Styles,
  TextVirtual,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { useEvent } from '#/shared/eventbus/useEvent';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';
import {
  BORROW_DECIMALS,
  borrowMax,
  collateralChoose,
  currencyIsBorrowable,
  isOnlyAsset,
} from '../../core/borrowFigures';
import { type BorrowNewValues, borrowNewSchema } from '../../core/borrowNewSchema';
import { borrowCaptureNewMaxClicked } from '../../utils/borrowCapture';
import { BorrowAdditionalData } from '../BorrowAdditionalData';

const BorrowCurrencySelectModal = modalLazy(() =>
  import('./BorrowCurrencySelectModal').then((m) => m.BorrowCurrencySelectModal),
);

/**
 * Resolves with the ticker picked in the modal, which the currency field passes straight to
 * `tickerChange`.
 */
function currencyAsk(): Promise<string> {
  return modalPresent(BorrowCurrencySelectModal, undefined);
}

/** A loan needs another currency behind it: leads to a transfer of one that the user has. */
function NoCollateralWarning({ ticker }: { ticker: string }) {
  const navigation = useNavigation();
  const main = useQueryRealtime(balanceMainQuery()).data;
  const spot = useQueryRealtime(balanceSpotQuery()).data;
  const rates = useQuery(currencyRatesQuery()).data;
  const weights = useQuery(tradeMarginAssetsQuery()).data ?? [];
  const collateralAdd = () => {
    // Balances that haven't loaded count as empty, so the button works at once. Main comes before
    // spot, and the sort in `collateralChoose` keeps that order when worth and weight are equal.
    const owned = {
      main: balancesMap(main ?? {}, balanceMainSpendable),
      spot: balancesMap(spot ?? {}, ({ available }) => available),
    };
    // Needed when `collateralChoose` finds no candidate, as while the weights are still an empty
    // list. It must differ from `ticker`, since a currency can't back its own loan: the stable
    // coin gets BTC, anything else gets the stable coin.
    const other = ticker === CURRENCY_STABLE ? CURRENCY_BTC : CURRENCY_STABLE;
    // With 0.01 BTC in spot at a rate of 90000 and a weight of 1, a loan of the stable coin leads
    // to a transfer of BTC from spot. The fallback carries no `from`, so the Transfer screen then
    // gets only the ticker and the destination.
    const choice = collateralChoose(ticker, { owned, rates, weights }) ?? { ticker: other };
    navigation.navigate('Transfer', { ...choice, to: BalanceType.Collateral });
  };
  return (
    <AlertWarning testID="BorrowNoBalance">
      <AlertWarning.Text>{t('borrow.warning.noBalance', { ticker })}</AlertWarning.Text>
      <AlertWarning.ButtonContainer>
        <ButtonSimple
          Button={AlertWarning.Button}
          onPress={collateralAdd}
          testID="BorrowNoBalance/add"
          text={t('borrow.warning.addCollateral')}
        />
      </AlertWarning.ButtonContainer>
    </AlertWarning>
  );
}

/**
 * The maximum includes the user's own money and is cut to the same 8 decimals that the input
 * accepts, so 0.123456789 is offered as 0.12345678. At most one notice shows: the missing backing
 * takes precedence over the hint about own funds.
 */
function BorrowAmount({ form, ticker }: { form: FormHandle<BorrowNewValues>; ticker: string }) {
  const { data: collateral } = useQueryRealtime(balanceCollateralQuery());
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  // Also true for absent collateral, which would show the warning to everyone during loading.
  // `BorrowNewForm` prevents that by rendering this component only once the figures are there.
  const isUnbacked = isOnlyAsset(ticker, collateral);
  // This part of the amount isn't lent: with 0.1 of one's own, entering 0.3 borrows only 0.2.
  const own = collateral?.[ticker]?.availableWithoutBorrow;
  return (
    <View>
      <FormFieldInputSimple
        filter="decimal"
        form={form}
        label={
          <FieldLabelMax
            isHidden={isBalanceHidden}
            label={t('borrow.amount')}
            max={borrowMax(ticker, collateral).toFixed()}
            onPress={borrowCaptureNewMaxClicked}
          />
        }
        maxPrec={BORROW_DECIMALS}
        name="amount"
        placeholder="0"
        size="l"
        testID="BorrowNewAmount"
      />
      {isUnbacked && <NoCollateralWarning ticker={ticker} />}
      {!isUnbacked && hasBalance(own) && (
        <AlertAccent testID="BorrowOwnFirst">
          <AlertAccent.Text variant="body-s">
            {t('borrow.ownFirst', { amount: maybeHide(formatMoney(own, ticker)) })}
          </AlertAccent.Text>
        </AlertAccent>
      )}
    </View>
  );
}

function BorrowFundingDiscountInfo() {
  if (!envRegion().isFundingDiscountBannerVisible) return null;
  // Handed to `BaseTrans` as `Link`, so each translation decides where in the sentence the link
  // stands.
  const link = (
    <TextVirtual
      accessibilityRole="link"
      color="link"
      onPress={() => browserOpen(fundingDiscountArticleLink())}
      style={styles.link}
    >
      {t('borrow.benefit.link')}
    </TextVirtual>
  );
  return (
    <Row.Container>
      <Row>
        <IconFramed color="accentGreen" Icon={Percent} size={20} />
        <BaseTrans
          components={{ Link: link }}
          i18nKey="borrow.benefit.description"
          style={styles.fill}
          variant="body-s"
        />
      </Row>
    </Row.Container>
  );
}

function BorrowNewForm({ initialTicker }: { initialTicker: string }) {
  const navigation = useNavigation();
  const collateral = useQueryRealtime(balanceCollateralQuery());
  // `initialTicker` counts only when the form is created; a later change reaches it through the
  // `key` that `BorrowNewTab` sets.
  const form = useForm({
    defaultValues: { amount: '', ticker: initialTicker },
    validators: { onSubmit: borrowNewSchema },
    // Normalises what was typed before it travels as a route parameter: "0.50" becomes "0.5".
    onSubmit: ({ value: { amount, ticker } }) =>
      navigation.navigate('BorrowConfirm', { amount: new Decimal(amount).toFixed(), ticker }),
  });
  const ticker = useFormValue(form, ({ values }) => values.ticker);
  const { data: currency } = useCurrencyMeta(ticker);

  // Empties the amount and drops the submit errors that belonged to it, but keeps the chosen
  // currency.
  const amountClear = () => {
    form.setFieldValue('amount', '');
    formSubmitErrorsReplace(form, {});
  };
  // The amount is named here because it counts units of the old currency: 0.5 BTC and 0.5 ETH are
  // different loans.
  const tickerChange = (next: string) => formUnitChange(form, { ticker: next }, ['amount']);
  useEvent('borrow', amountClear);

  // Must stay below the hooks, which React needs to run in the same order on each render. Without
  // the figures the maximum would read 0 and the loan would look unbacked, so the form isn't shown
  // at all.
  if (!collateral.data) {
    return (
      <ScreenStateAbsent
        queries={[collateral]}
        text={t('borrow.collateralFailedText')}
        title={t('borrow.collateralFailed')}
      />
    );
  }
  return (
    <Screen testID="BorrowNew">
      <Screen.Content contentContainerStyle={styles.content}>
        <FieldDropList
          label={t('borrow.currency')}
          onPress={() => currencyAsk().then(tickerChange)}
          size="l"
          testID="BorrowNewCurrency"
          value={ticker}
          willNeverError
        >
          <CurrencyIcon url={currency?.image} />
        </FieldDropList>
        <BorrowAmount form={form} ticker={ticker} />
        <BorrowAdditionalData ticker={ticker} />
        <BorrowFundingDiscountInfo />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="BorrowNewSubmit" text={t('global.action.continue')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The form of a new loan. It starts with the stable coin unless `ticker` can be borrowed. */
export function BorrowNewTab({ ticker = CURRENCY_STABLE }: { ticker?: string }) {
  // Another one opens another screen; a link to borrowing as such leaves this form alone.
  const [wanted] = useState(ticker);
  // While the metadata is absent, `currencyIsBorrowable` refuses only the one excluded token, so
  // the wanted currency is shown first and replaced if the metadata then says that borrowing is
  // disabled.
  const { data: meta } = useCurrencyMeta(wanted);
  const initialTicker = currencyIsBorrowable(wanted, meta) ? wanted : CURRENCY_STABLE;
  // The key remounts the form when the starting currency falls back to the stable coin, as default
  // values alone wouldn't replace the ticker already in the form. Whatever was typed until then is
  // lost.
  return <BorrowNewForm key={initialTicker} initialTicker={initialTicker} />;
}

const styles = Styles.create({
  content: { gap: SPACE.m },
  fill: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});
