/*
 * Takes the user from having no bank account to seeing its details. AccountViews loads the
 * provider settings and the account, derives a stage from the account and picks one view for it.
 * The create view does not navigate after its mutation; another view appears when the account
 * query yields another stage. The fee box is shared by the create view and the details, and it
 * takes the ticker from the route.
 */
import { PaymentScreenState } from '#/features/payment/components/PaymentScreenState';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import {
  AccordionSimple,
  ButtonSecondary,
  ButtonSimple,
  RADIUS,
  ResultPending,
  ResultWarning,
  Row,
  RowSimple,
  Screen,
  ScreenStateResult,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { DepositCopyItem } from '../../components/fiat/DepositCopyItem';
import { depositFeeText, depositLimitsText } from '../../components/fiat/depositFeeBoxes';
import { FundsGate } from '../../components/fundsGates';
import {
  BANK_DETAIL_NAMES,
  type ClearJunctionAccount,
  clearJunctionCreateMutation,
  clearJunctionQuery,
  clearJunctionStage,
  depositSettingsQuery,
} from '../../core/api/fiatDeposits';
import {
  DepositMethod,
  type DepositProvider,
  depositSettingsGetProvider,
} from '../../core/depositSettings';

/**
 * The settings may have no entry for this method; the views then leave out the fee box and still
 * work.
 */
type ProviderProps = { paymentSettings: DepositProvider | undefined };

/** The user's own account for SEPA transfers, from asking for it to its details. */
export function DepositClearJunctionScreen() {
  return <FundsGate type="deposit">{() => <AccountViews />}</FundsGate>;
}

function AccountViews() {
  const { ticker } = useRoute<'DepositClearJunction'>().params;
  const settings = useQuery(depositSettingsQuery({ ticker }));
  const account = useQuery(clearJunctionQuery());
  // Both answers are needed before a view can be picked: the account gives the stage, and the
  // settings can still overrule it. Both queries go to the state view, so it can reflect either of
  // them.
  if (!settings.data || !account.data) {
    const failedTitle = t('cryptoCard.deposit.bankTransfer.failed');
    return <PaymentScreenState queries={[settings, account]} title={failedTitle} />;
  }
  const provider = depositSettingsGetProvider(settings.data, DepositMethod.ClearJunction);
  const stage = clearJunctionStage(account.data);
  // The refusal is tested first. If the provider asks for more verification, even an account that
  // is already open leads here, and neither its details nor the create button is shown.
  if (provider?.options?.isNeedAdditinalKYCVerification || stage === 'refused')
    return <DepositClearJunctionReject />;
  if (stage === 'opening') return <DepositClearJunctionPending />;
  if (stage === 'none') return <DepositClearJunctionCreate paymentSettings={provider} />;
  // What remains after refused, opening and none is an account whose details can be shown.
  return <DepositClearJunction paymentSettings={provider} />;
}

/**
 * Goes one step back in the stack; the caller gives only the text, as the refused and the pending
 * view word it differently.
 */
function BackButton({ text }: { text: string }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={() => navigation.goBack()}
      testID="BackToMain"
      text={text}
    />
  );
}

/**
 * Offers three ways out: verification aimed at the `fiat` feature, the support screen, or back. It
 * is used both for a refused account and for a provider that asks for more verification, so the
 * first button fits either case.
 */
function DepositClearJunctionReject() {
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultWarning}
      testID="CryptoCardDepositClearJunctionReject"
      text={t('cryptoCard.deposit.bankTransfer.rejectText')}
      title={t('cryptoCard.deposit.bankTransfer.rejectTitle')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('Kyc', { targetFeature: 'fiat' })}
        testID="Verify"
        text={t('kyc.needed.verify')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.navigate('Support')}
        testID="ContactSupport"
        text={t('cryptoCard.deposit.bankTransfer.rejectSupport')}
      />
      <BackButton text={t('cryptoCard.deposit.bankTransfer.rejectMain')} />
    </ScreenStateResult>
  );
}

/**
 * Nothing can be done here but wait, so the only button goes back. The view leaves by itself when
 * AccountViews gets another stage.
 */
function DepositClearJunctionPending() {
  return (
    <ScreenStateResult
      Result={ResultPending}
      testID="CryptoCardDepositClearJunctionPending"
      text={t('cryptoCard.deposit.bankTransfer.pendingText')}
      title={t('cryptoCard.deposit.bankTransfer.pendingTitle')}
    >
      <BackButton text={t('cryptoCard.deposit.bankTransfer.pendingMain')} />
    </ScreenStateResult>
  );
}

function DepositClearJunctionCreate({ paymentSettings }: ProviderProps) {
  // The mutation takes no input, hence the undefined. While it runs, `isPending` puts the button
  // in its loading state.
  const create = useAction(() => mutationExecute(clearJunctionCreateMutation(), undefined), {
    whereToLook: t('cryptoCard.deposit.bankTransfer.whereToLook'),
  });
  return (
    <Screen testID="CryptoCardDepositClearJunctionCreate">
      <Screen.Content>
        <PageHeading
          description={t('cryptoCard.deposit.bankTransfer.createText')}
          title={t('cryptoCard.deposit.bankTransfer.title')}
        />
        {paymentSettings && <DepositClearJunctionFee depositSettings={paymentSettings} />}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={create.isPending}
          onPress={() => create.run()}
          testID="Submit"
          text={t('cryptoCard.deposit.bankTransfer.create')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Asks for the account again through `useQueryCurrent` instead of taking it from AccountViews. It
 * therefore has its own waiting and failed state, and shows bank details only when this query has
 * data.
 */
function DepositClearJunction({ paymentSettings }: ProviderProps) {
  const account = useQueryCurrent(clearJunctionQuery());
  if (!account.data) {
    const failedTitle = t('cryptoCard.deposit.bankTransfer.failed');
    return <PaymentScreenState queries={[account]} title={failedTitle} />;
  }
  return (
    <Screen testID="CryptoCardDepositClearJunctionBankTransfer">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Text.Heading style={{ marginBottom: SPACE.s }}>
          {t('cryptoCard.deposit.bankTransfer.title')}
        </Text.Heading>
        <DepositClearJunctionIban account={account.data} />
        <AccordionSimple
          style={{ borderRadius: RADIUS.l, paddingHorizontal: SPACE.l }}
          text={t('cryptoCard.deposit.bankTransfer.accordionText')}
          title={t('cryptoCard.deposit.bankTransfer.accordionTitle')}
        />
        {paymentSettings && <DepositClearJunctionFee depositSettings={paymentSettings} />}
      </Screen.Content>
    </Screen>
  );
}

function DepositClearJunctionIban({ account }: { account: ClearJunctionAccount }) {
  // An empty `reference` loses its row, while any other empty detail keeps its row. The IBAN is
  // split into groups of four for reading: `AB12CDEF345` becomes `AB12 CDEF 345`. The lookahead
  // asks for one more character after each group, so `AB12CDEF` becomes `AB12 CDEF` with no space
  // at its end. Only `text` has the spaces; `value` stays as the account gives it.
  return (
    <Row.Container>
      {BANK_DETAIL_NAMES.filter((name) => account[name] || name !== 'reference').map((name) => (
        <DepositCopyItem
          key={name}
          testID={`BankDetail/${name}`}
          text={name === 'iban' ? account.iban?.replace(/\w{4}(?=\w)/g, '$& ') : undefined}
          title={t(`cryptoCard.deposit.bankTransfer.detail.${name}`)}
          value={account[name]}
        />
      ))}
    </Row.Container>
  );
}

/**
 * Reads the ticker from the route, so it can be used only within DepositClearJunction screens. The
 * caller must have a provider at hand, as both texts are made from its settings.
 */
function DepositClearJunctionFee({ depositSettings }: { depositSettings: DepositProvider }) {
  const { ticker } = useRoute<'DepositClearJunction'>().params;
  return (
    <Row.Container>
      <RowSimple
        text={depositFeeText(depositSettings, ticker)}
        title={t('deposit.fiat.fee.label')}
      />
      <RowSimple
        text={depositLimitsText(depositSettings, ticker)}
        title={t('deposit.fiat.limits')}
      />
    </Row.Container>
  );
}
