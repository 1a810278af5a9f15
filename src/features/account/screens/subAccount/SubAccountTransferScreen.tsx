/*
 * Moves funds between the main account and a sub-account in either direction. The route parameter
 * picks the sub-account, and a user who is switched into a sub-account is offered the way back
 * instead. The form holds amount, direction and ticker; the direction decides which of two balance
 * queries supplies the available sum, and that sum bounds the amount field and is checked again on
 * submit. Choosing another sub-account rewrites the route parameter, and the lookup then hands the
 * form a new account.
 */
import { View } from 'react-native';
import {
  BalanceFailedAlert,
  InfoView,
  SwapButton,
  TransferSelect,
} from '#/features/balance/components/transfer/transferControls';
import { TRANSFER_DECIMALS, transferAmountCut } from '#/features/balance/core/api/balanceTransfer';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSimple,
  CurrencyIcon,
  FieldDropList,
  FormFieldAmount,
  FormSubmitButton,
  formSubmitErrorsReplace,
  formUnitChange,
  modalPresent,
  ResultInfo,
  Screen,
  ScreenStateResult,
  SPACE,
  Text,
  toastSuccessShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import {
  CurrencySelectModal,
  SubAccountSelectModal,
} from '../../components/subAccount/modals/subAccountTransferModals';
import { SubAccountMissing } from '../../components/subAccount/SubAccountMissing';
import {
  subAccountBalanceQuery,
  subAccountTransferMutation,
} from '../../core/api/subAccount/subAccountFunds';
import type { SubAccount } from '../../core/subAccount/SubAccount';
import {
  type SubAccountTransferValues,
  subAccountTransferAmountError,
  subAccountTransferBody,
} from '../../core/subAccount/subAccountForms';
import { subAccountIsSwitched } from '../../core/subAccount/subAccountIsSwitched';
import { useSubAccountFind, useSwitchToMainAccount } from '../../core/subAccount/useSubAccount';

type TransferFormProps = {
  account: SubAccount;
  mainExternalId: string;
  onAccountChange: (userId: string) => void;
};

/**
 * The account isn't a form value: it comes from the props and is added at submit, so it has one
 * source, the route parameter.
 */
type Values = Omit<SubAccountTransferValues, 'accountId'>;

function TransferForm({ account, mainExternalId, onAccountChange }: TransferFormProps) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  // Both balances are read whatever the direction, so a swap can use the other side without
  // starting from nothing.
  const main = useQueryRealtime(balanceMainQuery());
  const subQuery = subAccountBalanceQuery({ id: account.id });
  const sub = useQuery(subQuery);
  // Undefined means that the balance isn't known, which differs from zero. For a loaded
  // sub-account, an unlisted ticker counts as '0': with data { BTC: '1' }, 'BTC' gives '1' and any
  // other ticker '0'. The values come in as an argument, so the validator can judge the submitted
  // ones and the render the current ones.
  const availableOf = ({ direction, ticker }: Values) =>
    direction === 'fromMain'
      ? main.data && balanceMainSpendable(main.data[ticker])
      : sub.data && (sub.data[ticker] ?? '0');

  const defaultValues: Values = { amount: '', direction: 'fromMain', ticker: CURRENCY_STABLE };
  const form = useForm({
    defaultValues,
    validators: {
      onSubmit: ({ value }) => {
        // The helper gives a translation key or nothing, and a falsy result lets the submit go on.
        const key = subAccountTransferAmountError(value.amount, availableOf(value));
        return key && { fields: { amount: t(key) } };
      },
    },
    onSubmit: async ({ value }) => {
      // The two ids differ: the body is built from the sub-account's `userId`, while
      // `subAccountId` takes its `id`.
      await mutationExecute(subAccountTransferMutation(), {
        body: subAccountTransferBody({ ...value, accountId: account.userId }, mainExternalId),
        direction: value.direction,
        subAccountId: account.id,
      });
      // Reached after the mutation has resolved; a rejection skips the toast.
      toastSuccessShow(t('screen.subacc.transfer.toast.message.successful'));
    },
    action: {
      whereToLook: t('screen.subacc.transfer.whereToLook'),
      onDone: navigation.goBack,
      onUnknown: navigation.goBack,
    },
  });
  const values = useFormValue(form, (state) => state.values);
  const { direction, ticker } = values;
  const currency = useCurrencyMeta(ticker).data;
  const isFromMain = direction === 'fromMain';
  const source = isFromMain ? main : sub;
  const available = availableOf(values);
  // Stays undefined while the balance is unknown, so the field has no maximum yet instead of a
  // maximum of zero. The same cut figure is shown as available, so the text and the limit agree.
  const max = available === undefined ? undefined : transferAmountCut(available);

  const swap = () => {
    form.setFieldValue('direction', isFromMain ? 'toMain' : 'fromMain');
    // An error from the last submit was judged against the other side's balance, so it is cleared.
    formSubmitErrorsReplace(form, {});
    // A sub-account's balances aren't pushed to its main account.
    if (isFromMain) void queryInvalidate(subQuery);
  };
  // The amount is named as the field that depends on the ticker, since a sum in one currency means
  // something else in another.
  const tickerChange = (next: string) => formUnitChange(form, { ticker: next }, ['amount']);
  const accountChoose = () =>
    modalPresent(SubAccountSelectModal, account.userId).then(onAccountChange);
  const sideRender = (side: 'from' | 'to') => {
    // True for the side that stands for the main account. When sending from main, 'from' gives
    // true === true and 'to' gives true === false; when sending to main, 'from' gives false and
    // 'to' true. The main side can't be tapped, and the other opens the account choice.
    const isMain = isFromMain === (side === 'from');
    return (
      <TransferSelect
        hideIcon={isMain}
        label={isMain ? t('screen.subacc.main') : account.alias}
        onPress={isMain ? undefined : accountChoose}
        testID={`SubAccountTransfer/${side}`}
        title={t(`screen.subacc.transfer.label.${side}`)}
      />
    );
  };

  // The currency choice gets null for the main account and the sub-account's id otherwise. The
  // balance gap alert belongs to transfers out of the main account. The load failure alert shows
  // when the current source has failed and there is no maximum, and its retry repeats that
  // source's query alone.
  return (
    <Screen testID="SubAccountTransfer">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <Text.Heading>{t('screen.subacc.transfer.title')}</Text.Heading>
        <View>
          {sideRender('from')}
          <SwapButton onPress={swap} />
          {sideRender('to')}
        </View>
        <FieldDropList
          label={t('screen.subacc.transfer.field.asset')}
          onPress={() =>
            modalPresent(CurrencySelectModal, isFromMain ? null : account.id).then(tickerChange)
          }
          size="l"
          testID="SubAccountTransfer/ticker"
          value={ticker}
          willNeverError
        >
          <CurrencyIcon size={24} url={currency?.image} />
        </FieldDropList>
        <View>
          <FormFieldAmount
            form={form}
            max={max}
            maxPrec={TRANSFER_DECIMALS}
            name="amount"
            testID="SubAccountTransfer/amount"
          />
          <InfoView name={t('transfer.available')} value={maybeHide(formatMoney(max, ticker))} />
        </View>
        {isFromMain && (
          <FormBalanceGapAlert
            balance={BalanceType.Main}
            form={form}
            name="amount"
            ticker={ticker}
          />
        )}
        {!max && source.isError && (
          <BalanceFailedAlert onRetry={source.refetch} testID="SubAccountTransfer/failed" />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('screen.subacc.transfer.title')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Inside a sub-account, the user and the main balance that the app knows are that sub-account's. */
function SwitchBackOffer() {
  const { params } = useRoute<'SubAccountTransfer'>();
  // The route's parameters go along with the navigation event, so the transfer opens again for the
  // same sub-account.
  const { isPending, run } = useSwitchToMainAccount(() =>
    eventBusEmit('navigate', { name: 'SubAccountTransfer', params }),
  );
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="SubAccountTransferSwitchBack"
      text={t('screen.subacc.transfer.switchBack.desc')}
      title={t('screen.subacc.transfer.switchBack.title')}
    >
      <ButtonSimple
        loading={isPending}
        onPress={() => run()}
        testID="Switch"
        text={t('screen.subacc.transfer.switchBack.button')}
      />
    </ScreenStateResult>
  );
}

/** Moves funds between the main account and one of its sub-accounts. */
export function SubAccountTransferScreen() {
  const navigation = useNavigation();
  const accountId = useRoute<'SubAccountTransfer'>().params.account;
  // Matched by `userId`, the field that the route parameter carries and that `setParams` below
  // writes back.
  const { account, ...search } = useSubAccountFind(({ userId }) => userId === accountId);

  return (
    <AccountGate>
      {(user) => {
        // This check comes before the one for a missing account: inside a sub-account the offer is
        // shown whatever the lookup has found.
        if (subAccountIsSwitched(user)) return <SwitchBackOffer />;
        if (!account) return <SubAccountMissing {...search} />;
        return (
          <TransferForm
            account={account}
            mainExternalId={user.externalId}
            onAccountChange={(userId) => navigation.setParams({ account: userId })}
          />
        );
      }}
    </AccountGate>
  );
}
