/*
 * Collects and checks a withdrawal of one currency, crypto or fiat, and hands it to the steps that
 * confirm it. Everything that depends on the network comes from `termsOf`: the validator and the
 * submit call it for the submitted network, the render for the one now selected. The fee, the
 * received amount and the maximum on screen are worked out from those terms. On submit the values
 * become a request, which `withdraw` gets as a summary together with the callback that creates the
 * withdrawal.
 */
import { View } from 'react-native';
import { InfoView } from '#/features/balance/components/transfer/transferControls';
import type { UsableAsset } from '#/features/deposit/components/fundsGates';
import {
  AssetHeading,
  NetworkField,
  NetworkPausedAlert,
  networkPreselect,
} from '#/features/deposit/components/networkChoice';
import { feesFormatLimit } from '#/features/fees/core/fees';
import { type FeesEntry, feesEntryFind } from '#/features/fees/core/feesList';
import type { EnrolledUser } from '#/features/twoFa/core/twoFaIsEnrolled';
import type { WhitelistSettings } from '#/features/whitelist/core/api/whitelist';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  FormFieldAmount,
  FormSubmitButton,
  formErrorForField,
  formSubmitErrorsReplace,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Text,
  useForm,
  useFormField,
  useFormValue,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { withdrawCreateMutation } from '../core/api/withdrawals';
import {
  type WithdrawTerms,
  withdrawDraftFill,
  withdrawFormIssues,
  withdrawMax,
  withdrawQuote,
  withdrawRequestMake,
} from '../core/withdrawForm';
import { useWithdrawSteps } from '../utils/useWithdrawSteps';
import { useWithdrawBlock, WithdrawCryptoBlockAlert } from './withdrawObstacles';
import { AddressField, BankFields, MemoField, WhitelistedField } from './withdrawRecipientFields';

/**
 * The user must already be enrolled in two-factor authentication. `spendable` is an amount kept as
 * text, and it is both shown as the balance and used in the terms.
 */
type WithdrawFormProps = UsableAsset & {
  user: EnrolledUser;
  fees: FeesEntry[];
  spendable: string;
  whitelist: WhitelistSettings;
  /** The network that a link has named. */
  wanted?: string;
};

export function WithdrawForm(props: WithdrawFormProps) {
  const { currency, fees, spendable, user, wanted, whitelist } = props;
  const { maybeHide } = useBalanceHidden();
  const { action, withdraw } = useWithdrawSteps(user);
  const block = useWithdrawBlock(currency);
  const { isFiat, ticker } = currency;
  // Fiat never counts, and neither does a missing or zero allowance. When true, the form shows a
  // note about free withdrawals and leaves the draft's figures to the server.
  const hasFreeOnes = !isFiat && !!user.benefits?.holding?.freeWithdrawals;

  // Takes the network's code as a parameter so that each caller decides which network counts. For
  // a code the currency doesn't have, such as '', `network` is undefined and the fees are looked
  // up without a network name.
  const termsOf = (code: string): WithdrawTerms => ({
    currency,
    fees: feesEntryFind(fees, ticker, code, currency.networks?.[code]?.name),
    network: currency.networks?.[code],
    spendable,
  });
  // Falls back to '' so that the field holds a string even when no network could be preselected.
  const network = networkPreselect(currency, wanted) ?? '';
  const form = useForm({
    defaultValues: { network, address: '', memo: '', holder: '', amount: '' },
    validators: {
      // Undefined means that the values are valid. Otherwise each issue becomes a translated
      // message under its field: an issue on `amount` gives `{ fields: { amount: message } }`.
      // Should two issues name the same field, the later one in the list is shown.
      onSubmit: ({ value }) => {
        const issues = withdrawFormIssues(value, termsOf(value.network));
        if (issues.length === 0) return undefined;
        return {
          fields: Object.fromEntries(issues.map(({ field, issue }) => [field, t(...issue)])),
        };
      },
    },
    onSubmit: ({ value }) => {
      const terms = termsOf(value.network);
      // The summary below is taken from this request and not from the raw values, so the user
      // confirms what is really sent.
      const request = withdrawRequestMake(value, terms);
      const { address, amount, holder, memo } = request;
      // For fiat the form's `address` field carries the IBAN, so it is renamed here and joined by
      // the holder; memo and network belong to crypto only.
      const recipient = isFiat
        ? { holder, iban: address }
        : { address, memo, network: terms.network?.name };
      // Creation sits in a callback, so `withdraw` decides when it happens. The draft that comes
      // back is completed with the quote for the same amount and terms, unless a free withdrawal
      // might make that fee wrong.
      return withdraw({ amount, recipient, ticker }, async () => {
        const draft = await mutationExecute(withdrawCreateMutation(), request);
        // Whether a free one is left is known to the exchange alone.
        return hasFreeOnes ? draft : withdrawDraftFill(draft, withdrawQuote(amount, terms));
      });
    },
    action,
  });

  const networkField = useFormField({ form, name: 'network' });
  const amount = useFormValue(form, (state) => state.values.amount);
  // Recomputed on each render, so the limits and figures follow the selected network and the typed
  // amount at once, before any submit.
  const terms = termsOf(networkField.value);
  // May be undefined, in which case the fee and the received amount are formatted from undefined.
  const quote = withdrawQuote(amount, terms);
  const max = withdrawMax(terms);
  // Only an explicit false counts as paused; with no network chosen, or none known, the form stays
  // open.
  const isPaused = terms.network?.isWithdrawal === false;

  const amountText = (value: string | undefined) => formatMoney(value, ticker);
  // Errors from the last submit were found under the old network's terms, so they are cleared
  // along with the change; the next submit checks the values again.
  const networkChange = (code: string) => {
    networkField.handleChange(code);
    formSubmitErrorsReplace(form, {});
  };

  // The recipient fields depend on the currency first: fiat gets the bank fields whatever the
  // whitelist says. For crypto, an enabled whitelist with a known list replaces the free address
  // field by a choice among its entries, even when that list is empty, since [] is truthy. A block
  // or a paused network shows its alert and disables the button, but the fields stay usable, so
  // another network can still be picked.
  return (
    <Screen testID="Withdrawal">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <AssetHeading currency={currency} title={t('withdraw.form.title', { ticker })} />
        {block && <WithdrawCryptoBlockAlert {...block} />}
        {isPaused && <NetworkPausedAlert ticker={ticker} type="withdraw" />}
        <View>
          <NetworkField
            currency={currency}
            error={formErrorForField(networkField.errors)}
            onSelect={networkChange}
            operation="withdraw"
            value={networkField.value}
          />
          {isFiat ? (
            <BankFields form={form} />
          ) : whitelist.isEnabled && whitelist.addresses ? (
            <WhitelistedField addresses={whitelist.addresses} form={form} terms={terms} />
          ) : (
            <AddressField form={form} terms={terms} />
          )}
          <MemoField form={form} terms={terms} />
          <FormFieldAmount
            form={form}
            max={max}
            maxPrec={currency.decimal}
            name="amount"
            testID="Withdraw/amount"
          />
          <InfoView name={t('balanceSelect.main.title')} value={maybeHide(amountText(spendable))} />
        </View>
        <FormBalanceGapAlert
          balance={BALANCE_PAYERS.withdrawal}
          form={form}
          name="amount"
          ticker={ticker}
        />
        <Row.Container>
          <RowSimple
            text={
              terms.fees
                ? feesFormatLimit(terms.fees.withdrawLimit, true, ticker, t)
                : FORMAT_MISSING
            }
            title={t('fees.asset.limit')}
          />
          <RowSimple
            testID="Withdraw/fee"
            text={amountText(quote?.fee)}
            title={t('withdraw.figure.fee')}
          />
          <RowSimple
            testID="Withdraw/receive"
            text={amountText(quote?.amount)}
            title={t('withdraw.figure.receive')}
          />
        </Row.Container>
        {hasFreeOnes && <Text variant="body-s">{t('withdraw.form.free')}</Text>}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          disabled={!!block || isPaused}
          form={form}
          testID="Submit"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
