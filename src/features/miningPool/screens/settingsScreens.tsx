/*
 * Shows and changes one pool account's settings: the payout scheme, the reward currency and where
 * payouts go. The exported screens differ only in the Content and title given to SetupScreen,
 * which takes accountName from the route, gets the account from MiningPoolOwned and lets Loaded
 * fetch the rest, so a Content starts with a complete Setup. Two of the screens depend on each
 * other: an external address is accepted only with BTC rewards, and the currency can't be switched
 * while an external address is in force. To leave BTC, a reader first moves payouts to the main
 * balance.
 */
import ArrowUpRight from 'lucide-react-native/icons/arrow-up-right';
import Wallet from 'lucide-react-native/icons/wallet';
import { type ComponentType, useState } from 'react';
import { addressFromScan } from '#/features/scanner/core/addressFromScan';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { twoFaPerformLax } from '#/features/twoFa/utils/perform/twoFaPerformLax';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaJudge } from '#/features/twoFa/utils/twoFaJudge';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { useAction } from '#/shared/action/useAction';
import {
  MiningPoolPayoutDestination,
  MiningPoolPayoutScheme,
} from '#/shared/api/core/enums/miningPoolEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { CurrencyList } from '#/shared/currency/components/CurrencyModal';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  ChoiceRow,
  CurrencyIcon,
  FormFieldInputPaste,
  FormSubmitButton,
  Icon,
  IconFramed,
  ModalClosedError,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ResultSimple,
  ResultSuccess,
  ResultWarning,
  Row,
  Screen,
  SPACE,
  Text,
  toastInfoShow,
  useForm,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import {
  MiningPoolAbsent,
  MiningPoolOwned,
  useMiningPoolHeader,
} from '../components/MiningPoolAccess';
import {
  MiningPoolDashboardSection,
  miningPoolNoticePresent,
  PoolRow,
} from '../components/MiningPoolDashboardSection';
import { MiningPoolVipModal } from '../components/MiningPoolVipForm';
import {
  type MiningPoolAccount,
  type MiningPoolPayout,
  type MiningPoolSettings,
  miningPoolAccountSchemeUpdateMutation,
  miningPoolAccountUpdateRewardCurrencyMutation,
  miningPoolPayoutDestinationEditMutation,
  miningPoolPayoutDestinationQuery,
  miningPoolSettingsQuery,
} from '../core/api/miningPoolAccounts';
import { miningPoolAddressIsValid } from '../core/miningPoolAddress';
import { miningPoolRewardSchemeFormat } from '../core/miningPoolFigures';
import {
  miningPoolCaptureChangeCurrency,
  miningPoolCaptureDestinationUpdate,
} from '../utils/miningPoolCapture';

const { ExternalAddress, MainBalance } = MiningPoolPayoutDestination;

/**
 * None of the three parts is optional, so a Content needn't handle missing data itself.
 */
type Setup = { account: MiningPoolAccount; payout: MiningPoolPayout; settings: MiningPoolSettings };

function Loaded({
  account,
  Content,
}: {
  account: MiningPoolAccount;
  Content: ComponentType<Setup>;
}) {
  const settings = useQuery(miningPoolSettingsQuery());
  const payout = useQuery(miningPoolPayoutDestinationQuery({ accountName: account.name }));
  // Only the data is checked, not the error, so the content stays up if a later refresh fails
  // while older data is held. Until both answers are there Content isn't mounted, which matters
  // because PayoutDestination takes its initial state from `payout`.
  if (!settings.data || !payout.data) return <MiningPoolAbsent queries={[settings, payout]} />;
  return <Content account={account} payout={payout.data} settings={settings.data} />;
}

function SetupScreen({ Content, titleKey }: { Content: ComponentType<Setup>; titleKey: string }) {
  // The type names one route, but all three screens come through here, so each must be opened with
  // an accountName in its params. Overview passes it when it opens the other two.
  const { accountName } = useRoute<'MiningPoolSettings'>().params;
  useMiningPoolHeader(titleKey);
  return (
    <MiningPoolOwned accountName={accountName}>
      {(account) => <Loaded account={account} Content={Content} />}
    </MiningPoolOwned>
  );
}

function Overview({ account, payout, settings }: Setup) {
  const navigation = useNavigation();
  const { name: accountName, rewardCurrency } = account;
  const change = useAction(
    async (payoutScheme: MiningPoolPayoutScheme) => {
      if (payoutScheme === account.payoutScheme) return;
      // The comparison with false is strict: an account whose isFppsAllowed is undefined goes on
      // to the mutation. An explicit false opens the modal instead, and no scheme change is sent
      // from here.
      if (payoutScheme === MiningPoolPayoutScheme.Fpps && account.isFppsAllowed === false)
        await modalPresent(MiningPoolVipModal, accountName);
      else
        await mutationExecute(miningPoolAccountSchemeUpdateMutation(), {
          accountName,
          payoutScheme,
        });
    },
    { whereToLook: t('miningPool.whereToLook') },
  );
  // The rows follow the enum's values, so a scheme added there appears here too and needs its own
  // schemeText translation. The selection mark follows the account, not the tap, so it moves only
  // when the account data changes.
  return (
    <Screen testID="MiningPoolSettings">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <MiningPoolDashboardSection title={t('miningPool.settings.scheme')}>
          {Object.values(MiningPoolPayoutScheme).map((scheme) => (
            <ChoiceRow
              isSelected={scheme === account.payoutScheme}
              key={scheme}
              onPress={() => change.run(scheme)}
              testID={`Scheme/${scheme}`}
            >
              <Row.TextBlock
                subTitle={t(`miningPool.settings.schemeText.${scheme}`)}
                title={schemeTitle(scheme, settings.fees?.[scheme])}
              />
            </ChoiceRow>
          ))}
        </MiningPoolDashboardSection>
        <MiningPoolDashboardSection title={t('miningPool.settings.payouts')}>
          <PoolRow
            onPress={() => navigation.navigate('MiningPoolRewardCurrency', { accountName })}
            testID="RewardCurrency"
            text={t('miningPool.changeCurrency.asset.rewardCurrency')}
            title={rewardCurrency.ticker}
          >
            <CurrencyIcon size={32} url={rewardCurrency.logo} />
          </PoolRow>
          <PoolRow
            onPress={() => navigation.navigate('MiningPoolPayoutDestination', { accountName })}
            testID="PayoutDestination"
            text={t('miningPool.payout.title')}
            title={t(`miningPool.payout.kind.${payout.payoutDestination}.title`)}
          >
            <IconFramed color="accentBlue" Icon={Wallet} size={16} />
          </PoolRow>
        </MiningPoolDashboardSection>
      </Screen.Content>
    </Screen>
  );
}

function RewardCurrency({ account, payout, settings }: Setup) {
  const current = account.rewardCurrency.ticker;
  // Where the pool doesn't tell which ones it pays in, it refuses the others.
  const others = useQuery(currencyListQuery(), {
    // flatMap filters and maps in one pass: [] drops an entry, a ticker keeps it. With BTC
    // current, a cache of USD (fiat), BTC and LTC gives just LTC; BTC already stands as a choice
    // above the list.
    select: (cache) =>
      currencyCacheGetValues(cache).flatMap(({ isFiat, ticker }) =>
        isFiat || ticker === current ? [] : ticker,
      ),
  });
  const told = settings.rewardCurrencies;
  // With no list from the settings, the current currency alone fills the rows. An empty array
  // still counts as told, and gives neither rows nor the fallback list.
  const listed: NonNullable<typeof told> = told ?? [account.rewardCurrency];
  const handleCurrencySelect = useAction(
    async (currency: string) => {
      if (currency === current) return;
      // Captured before the destination check, so an attempt that ends in the warning is recorded
      // too. Picking the current currency has already returned and isn't.
      miningPoolCaptureChangeCurrency();
      // PayoutDestination accepts an external address only with BTC rewards, so a change here
      // would break that pairing. The reader gets a notice and no mutation is sent.
      if (payout.payoutDestination === ExternalAddress)
        miningPoolNoticePresent('changeCurrency.warning', ResultWarning);
      else
        await mutationExecute(miningPoolAccountUpdateRewardCurrencyMutation(), {
          accountName: account.name,
          currency,
        });
    },
    { whereToLook: t('miningPool.whereToLook') },
  );
  // Decimal compares by value, so "0" and "0.00" both read as no fee, which a plain string
  // comparison would miss.
  const feeText = (currency: string, feeRate: string) =>
    new Decimal(feeRate).isZero()
      ? t('miningPool.changeCurrency.noFee')
      : t('miningPool.changeCurrencyModal.feeInfo', { currency, fee: formatPercent(feeRate) });
  // A missing feeRate leaves the row without a subtitle. A zero rate is different: the string "0"
  // is truthy, so it reaches feeText and the row says there is no fee.
  const choices = listed.map(({ feeRate, logo, ticker }) => (
    <ChoiceRow
      isSelected={ticker === current}
      key={ticker}
      onPress={() => handleCurrencySelect.run(ticker)}
      testID={`Currency/${ticker}`}
    >
      <CurrencyIcon size={32} url={logo} />
      <Row.TextBlock subTitle={feeRate && feeText(ticker, feeRate)} title={ticker} />
    </ChoiceRow>
  ));
  // Both layouts use the same handler, so a ticker picked from CurrencyList passes the same checks
  // as one picked from the rows.
  return (
    <Screen testID="MiningPoolRewardCurrency">
      {told ? (
        <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>{choices}</Screen.Content>
      ) : (
        <Screen.ContentView style={{ gap: SPACE.l }}>
          {choices}
          <CurrencyList currencies={others} onCurrencySelect={handleCurrencySelect.run} />
        </Screen.ContentView>
      )}
    </Screen>
  );
}

/**
 * Resolves without a value, because the caller already holds the address and waits only for the
 * outcome. Closing rejects, which stops the caller before the second factor is asked for. The
 * address shown is the one taken from the input by addressFromScan, so the reader checks the
 * string that will be saved.
 */
function AddressConfirmModal({ onReject, onResolve, payload: address }: ModalProps<string>) {
  return (
    <ModalConfirm
      confirmText={t('global.action.continue')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="MiningPoolAddressConfirmModal"
    >
      <ResultSimple
        Result={ResultWarning}
        size="l"
        text={t('miningPool.payout.confirm.text')}
        title={t('miningPool.payout.confirm.title')}
      />
      <Text
        color="textHead"
        font="InterMedium"
        selectable
        style={{ textAlign: 'center' }}
        variant="body-l"
      >
        {address}
      </Text>
    </ModalConfirm>
  );
}

function PayoutDestination({ account, payout }: Setup) {
  const navigation = useNavigation();
  const user = useUser().data;
  const accountName = account.name;
  const isExternal = payout.payoutDestination === ExternalAddress;
  // Starts open when an external address is in force; otherwise the field and its save button
  // appear after a tap on the external card. Opening them saves nothing.
  const [isAddressOpen, setIsAddressOpen] = useState(isExternal);
  const action = {
    whereToLook: t('miningPool.whereToLook'),
    onDone: () => navigation.popTo('MiningPoolDashboard', { accountName }),
  };

  // Takes the destination first and the two-factor payload later, so the result can be handed to
  // the twoFa helpers, which supply that payload. For the main balance `address` stays undefined.
  // The capture follows the awaited mutation, so a failed save isn't recorded.
  const save =
    (destination: MiningPoolPayoutDestination, address?: string) => async (twoFa: TwoFaPayload) => {
      await mutationExecute(miningPoolPayoutDestinationEditMutation(), {
        accountName,
        address,
        destination,
        twoFa,
      });
      miningPoolCaptureDestinationUpdate();
    };
  const updatedTell = () =>
    miningPoolNoticePresent('payout.updated', ResultSuccess, { name: accountName });

  const toMain = useAction(async () => {
    // Brings the form back in line with what is in force: with payouts on the main balance,
    // tapping its card closes an address field opened before; with an external address the field
    // stays open.
    setIsAddressOpen(isExternal);
    // Throwing rejects the run, where a plain return would let it resolve as if payouts had been
    // moved. A tap on the card already selected ends here.
    if (!isExternal || !user) throw new ModalClosedError();
    const email = twoFaEmailFor({ type: 'mining-pool-payout', typeId: accountName });
    await twoFaSubmit(() => twoFaPerformLax(save(MainBalance), { user, ...email }));
    updatedTell();
  }, action);

  // The form starts from the loaded payout, with '' where externalAddress is undefined. `read`
  // points at the query that Loaded uses, for the same accountName, so both concern one record.
  const form = useForm({
    edits: {
      record: payout,
      read: recordRead(miningPoolPayoutDestinationQuery({ accountName })),
      values: ({ externalAddress = '' }) => ({ address: externalAddress }),
    },
    validators: {
      // addressFromScan runs here and again in onSubmit. The two calls must stay alike, or the
      // string checked would differ from the string saved.
      onSubmit: ({ value }) =>
        miningPoolAddressIsValid(addressFromScan(value.address))
          ? undefined
          : { fields: { address: t('miningPool.payout.invalid') } },
    },
    // The order matters: first the refusals that need nothing from the reader, then the
    // confirmation, then the second factor with the mutation. A throw in the earlier steps means
    // that no change has been sent.
    onSubmit: async ({ record: now, value }) => {
      const address = addressFromScan(value.address);
      const isInForce = now.payoutDestination === ExternalAddress;
      // An unchanged address is skipped only while it is in force. With payouts on the main
      // balance, an equal stored address still goes on, because the destination has to change. The
      // comparison uses the record handed over by the form, not the `payout` prop.
      if (isInForce && address === now.externalAddress) return;
      // The counterpart of the destination check in RewardCurrency. Dropping either one would let
      // these screens combine an external address with another currency.
      if (account.rewardCurrency.ticker !== CURRENCY_BTC) {
        miningPoolNoticePresent('payout.needsBtc', ResultWarning);
        throw new ModalClosedError();
      }
      // An external address needs an enrolled second factor, while going back to the main balance
      // asks only for a loaded user. The throw keeps the submit from resolving as saved after the
      // reader is sent to Account2FA.
      if (!user || !twoFaIsEnrolled(user)) {
        toastInfoShow(t('miningPool.payout.needsFactor'));
        navigation.navigate('Account2FA');
        throw new ModalClosedError();
      }
      await modalPresent(AddressConfirmModal, address);
      // The address is fixed here, after the confirmation, so the save that twoFaJudge receives
      // carries exactly the string the reader agreed to.
      const pay = save(ExternalAddress, address);
      await twoFaSubmit(() => twoFaJudge(pay, (judged) => twoFaPerform(judged, { user })));
      updatedTell();
    },
    action,
  });

  // The field holds what was typed, so after a lost answer only the card tells what is in force.
  const storedAddress = isExternal && payout.externalAddress;
  // The cards act differently: the main balance starts the change on tap, while the external one
  // only opens the form, whose button does the saving. Without a stored address the external card
  // falls back to its general text.
  const card = (kind: MiningPoolPayoutDestination, onPress: () => unknown) => (
    <ChoiceRow
      isSelected={kind === payout.payoutDestination}
      onPress={onPress}
      testID={`Destination/${kind}`}
    >
      <Icon color="iconSecondary" Icon={kind === MainBalance ? Wallet : ArrowUpRight} />
      <Row.TextBlock
        subTitle={
          (kind === ExternalAddress && storedAddress) || t(`miningPool.payout.kind.${kind}.text`)
        }
        title={t(`miningPool.payout.kind.${kind}.title`)}
      />
    </ChoiceRow>
  );
  return (
    <Screen testID="MiningPoolPayoutDestination">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        {card(MainBalance, toMain.run)}
        {card(ExternalAddress, () => setIsAddressOpen(true))}
        {isAddressOpen && (
          <FormFieldInputPaste
            form={form}
            label={t('miningPool.payout.address')}
            name="address"
            size="l"
            testID="MiningPoolPayoutDestination/form/AddressInput"
          />
        )}
      </Screen.Content>
      {isAddressOpen && (
        <Screen.ButtonContainer>
          <FormSubmitButton form={form} testID="SaveAddress" text={t('global.action.save')} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

function schemeTitle(code: MiningPoolPayoutScheme, fee: string | undefined): string {
  const scheme = miningPoolRewardSchemeFormat(code);
  // Null and undefined both mean that no fee is known, and the bare scheme name is shown. A fee of
  // "0" is not dropped and gets formatted like the others.
  if (fee == null) return scheme;
  return t('miningPool.settings.schemeTitle', { fee: formatPercent(fee), scheme });
}

export function MiningPoolSettingsScreen() {
  return <SetupScreen Content={Overview} titleKey="miningPool.settings.title" />;
}

export function MiningPoolRewardCurrencyScreen() {
  return (
    <SetupScreen
      Content={RewardCurrency}
      titleKey="miningPool.changeCurrency.asset.rewardCurrency"
    />
  );
}

export function MiningPoolPayoutDestinationScreen() {
  return <SetupScreen Content={PayoutDestination} titleKey="miningPool.payout.title" />;
}
