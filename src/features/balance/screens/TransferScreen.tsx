/*
 * Lets the user move an amount of one currency between two balances, borrowing what the collateral
 * balance lacks if asked to. The form hook supplies the values, the limits and the state of the
 * collateral. Each render derives the rest from them: the maximum, the borrowed part, the debt to
 * be repaid and any obstacle to the transfer. Changes of a balance go through one helper, so the
 * two sides stay different and the wish to borrow is dropped with its source.
 */
import { View } from 'react-native';
import { BorrowFees } from '#/features/borrow/components/feeRows';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertAccent,
  AlertWarning,
  FormFieldAmount,
  FormSubmitButton,
  formUnitChange,
  modalPresent,
  Row,
  RowSimple,
  RowToggle,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import type { Decimal } from '#/shared/other/decimal';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  BalanceFailedAlert,
  CurrencySelect,
  InfoView,
  SwapButton,
  TransferSelect,
} from '../components/transfer/transferControls';
import {
  TransferCurrencySelectModal,
  TransferTypeModal,
} from '../components/transfer/transferModals';
import { useTransferForm } from '../components/transfer/useTransferForm';
import {
  type TransferDirection,
  type TransferParams,
  transferBorrowAmount,
  transferFormChangeBalance,
  transferIsCollateralAvailable,
  transferMax,
} from '../core/transferForm';

/** Only what lies on the main balance counts towards the token's benefits. */
function KxtFromMainAlertSection({ from, ticker, to }: Required<Omit<TransferParams, 'amount'>>) {
  // Any target other than spot gets the collateral wording.
  if (ticker !== CURRENCY_KXT || from !== BalanceType.Main) return null;
  return (
    <AlertAccent testID="KxtFromMainAlert">
      <AlertAccent.Text variant="body-s">
        {t(
          to === BalanceType.Spot ? 'kxt.transfer.alertToTrade' : 'kxt.transfer.alertToCollateral',
        )}
      </AlertAccent.Text>
    </AlertAccent>
  );
}

/** Money that enters the collateral pays what is owed there, whatever the user had in mind. */
function RepaymentAlert({ debt, ticker }: { debt: string; ticker: string }) {
  const { maybeHide } = useBalanceHidden();
  // The amount is formatted first and then masked, so the hidden setting covers the finished text.
  const amount = maybeHide(formatMoney(debt, ticker));
  return (
    <AlertAccent testID="Transfer/repayment">
      <AlertAccent.Text variant="body-s">{t('transfer.repayment', { amount })}</AlertAccent.Text>
    </AlertAccent>
  );
}

function TransferForm({ params }: { params: TransferParams | undefined }) {
  const features = useAppFeatures();
  const { maybeHide } = useBalanceHidden();
  const { collateralBalance, form, limits, source, values } = useTransferForm(params);
  const { from, isBorrow, ticker, to } = values;
  const { data: currency } = useCurrencyMeta(ticker);

  // Undefined while the limit isn't known, and it then takes a failed source to bring up the alert
  // below. A maximum of zero is still a Decimal object and thus truthy, so an empty balance isn't
  // mistaken for a failure.
  const max = transferMax(values, limits);
  // Defined only when borrowing is on and the amount exceeds the user's own funds: 130 against 100
  // gives 30. The borrow row, the fees and the wording of the button all hang on it.
  const borrowAmount = transferBorrowAmount(values, limits);
  // Borrowing is possible from the collateral balance alone. Comparing with false lets the switch
  // show while the currency is still loading.
  const canBorrow =
    from === BalanceType.Collateral &&
    featureIsEnabled(features.borrow) &&
    currency?.isBorrowEnabled !== false;
  // Without the currency nothing can be said about its collateral, so there is no obstacle until
  // it has loaded.
  const isNoCollateral =
    to === BalanceType.Collateral &&
    currency &&
    !transferIsCollateralAvailable(currency, collateralBalance, features);
  // Null is the mark of a currency that can't be moved at all, and it comes before the collateral
  // check. An undefined value, as during loading, is no obstacle. Whatever key results is shown as
  // a warning and disables the button.
  const obstacle =
    currency?.transfers === null ? 'transfer.unmovable' : isNoCollateral && 'transfer.noCollateral';
  // Looked up only for transfers into the collateral, so other directions don't announce a
  // repayment.
  const debt = to === BalanceType.Collateral ? collateralBalance?.borrow : undefined;
  const amountText = (amount: Decimal | undefined) => formatMoney(amount, ticker);

  const handleChange = (direction: TransferDirection) => {
    // The modal needs the currency in its payload, so a press before it has loaded does nothing.
    if (!currency) return;
    const payload = { balanceType: values[direction], collateralBalance, currency, direction };
    return modalPresent(TransferTypeModal, payload).then((choice) =>
      transferFormChangeBalance(form, direction, choice),
    );
  };
  const tickerChange = (next: string) => {
    // A wish to borrow belongs to the currency it was made for. Picking the same currency again
    // keeps it.
    if (next !== ticker) form.setFieldValue('isBorrow', false);
    formUnitChange(form, { ticker: next }, ['amount']);
  };
  const sideRender = (direction: TransferDirection) => (
    <TransferSelect
      label={t(`balanceSelect.${values[direction]}.title`)}
      onPress={() => handleChange(direction)}
      testID={`Transfer/${direction}`}
      title={t(`transfer.${direction}.title`)}
    />
  );

  // The swap button picks the present target as the new source. That is the case in which the
  // helper exchanges both sides: main to spot becomes spot to main, and the borrow switch goes off
  // because the source has changed.
  return (
    <Screen testID="Transfer">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Text.Heading>{t('transfer.title')}</Text.Heading>
        <View>
          {sideRender('from')}
          <SwapButton onPress={() => transferFormChangeBalance(form, 'from', to)} />
          {sideRender('to')}
        </View>
        <CurrencySelect
          balanceType={from}
          label={t('transfer.currency')}
          onSelect={tickerChange}
          SelectModal={TransferCurrencySelectModal}
          testID="Transfer/currency"
          ticker={ticker}
        />
        <View>
          <FormFieldAmount
            form={form}
            label={t('transfer.amount.label')}
            max={max}
            maxPrec={limits.decimals}
            name="amount"
            testID="Transfer/amount"
          />
          <InfoView
            name={t(isBorrow ? 'transfer.availableWithBorrow' : 'transfer.available')}
            value={maybeHide(amountText(max))}
          />
        </View>
        {!max && source.isError && (
          <BalanceFailedAlert onRetry={source.refetch} testID="Transfer/failed" />
        )}
        {canBorrow && (
          <Row.Container>
            <RowToggle
              onValueChange={(value) => form.setFieldValue('isBorrow', value)}
              testID="Transfer/borrow"
              title={t('transfer.borrow')}
              value={isBorrow}
            />
            {borrowAmount && (
              <RowSimple
                testID="Transfer/borrowAmount"
                text={maybeHide(amountText(borrowAmount))}
                title={t('transfer.borrowAmount')}
              />
            )}
            {borrowAmount && <BorrowFees ticker={ticker} />}
          </Row.Container>
        )}
        {debt && hasBalance(debt) && <RepaymentAlert debt={debt} ticker={ticker} />}
        {obstacle ? (
          <AlertWarning testID="Transfer/obstacle">
            <AlertWarning.Text>{t(obstacle, { ticker })}</AlertWarning.Text>
          </AlertWarning>
        ) : (
          <KxtFromMainAlertSection from={from} ticker={ticker} to={to} />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          disabled={!!obstacle}
          form={form}
          testID="Submit"
          text={t(borrowAmount ? 'global.action.continue' : 'transfer.submit')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Moves funds between the user's own balances. */
export function TransferScreen() {
  const { params } = useRoute<'Transfer'>();
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  // The key remounts the form when the parameters differ in content, so that it starts over with
  // the new values. A new object with the same content gives the same string and keeps what the
  // user has typed.
  return <TransferForm key={JSON.stringify(params)} params={params} />;
}
