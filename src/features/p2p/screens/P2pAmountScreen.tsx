/*
 * Lets the user type either the given or the received amount of a deposit or withdrawal, and
 * passes the given one on to the destination step. The form mounts behind two gates: the first
 * supplies the country, the second the settings. Only the chosen currency, the typed side with its
 * text and the tried flag are state; the setting, both amounts and the errors are worked out again
 * on each render. Submitting runs the withdrawal check where it applies and navigates with the
 * operation and its payment method.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { depositLimitsText } from '#/features/deposit/components/fiat/depositFeeBoxes';
import { FundsGate } from '#/features/deposit/components/fundsGates';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { useWithdrawBefore } from '#/features/withdraw/utils/useWithdrawBefore';
import { useAction } from '#/shared/action/useAction';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { CURRENCY_USDT } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertWarning,
  ButtonSimple,
  formRefusalSignal,
  modalLazy,
  modalPresent,
  RowSimple,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useFlowStart } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { P2pAmountCard } from '../components/P2pAmountCard';
import { P2pSettingsGate } from '../components/P2pGate';
import { P2pStep, P2pStepHeading } from '../components/P2pStepper';
import {
  P2pAmountSide,
  p2pAmountSchemaMake,
  p2pAmountSideIsFiat,
  p2pAmountsOf,
  p2pArriving,
  p2pGivePrec,
  p2pReceivePrec,
} from '../core/p2pAmount';
import { P2pType } from '../core/p2pEnums';
import {
  type P2pSetting,
  p2pSettingCryptoTicker,
  p2pSettingFiatTicker,
  p2pSettingFind,
  p2pSettingPreselect,
  p2pSettingsSelectable,
} from '../core/p2pSettings';
import { p2pCaptureAmountSubmit } from '../utils/p2pCapture';
import { p2pAmountFormat } from '../utils/p2pLabels';

const { Give, Receive } = P2pAmountSide;

/** The other amount follows from this one, also when the rate changes. */
type Typed = { side: P2pAmountSide; amount: string };
/**
 * Also the state after a change of currency. Give counts as the edited side here, so an empty form
 * puts the blame on the given amount.
 */
const NOTHING_TYPED: Typed = { side: Give, amount: '' };

/** Its list is heavy, and few change the currency. */
const BuyCryptoFiatCurrencyModal = modalLazy(() =>
  import('#/features/buyCrypto/components/currencyModals').then(
    (m) => m.BuyCryptoFiatCurrencyModal,
  ),
);

/**
 * `range` is used only when both limits are set and not zero; otherwise `depositLimitsText` words
 * the row from the setting. The maximum is formatted with the fiat currency, the minimum as a bare
 * number.
 */
function Terms({ setting }: { setting: P2pSetting }) {
  const fiat = p2pSettingFiatTicker(setting);
  const range = {
    min: formatNumber(setting.minAmount),
    max: p2pAmountFormat(setting.maxAmount, fiat),
  };
  return (
    <View>
      <RowSimple
        text={`1 ${p2pSettingCryptoTicker(setting)} = ${p2pAmountFormat(setting.rate, fiat)}`}
        title={t('p2pExpress.amount.rate')}
      />
      <RowSimple
        text={
          setting.minAmount && setting.maxAmount
            ? t('p2pExpress.amount.limitsRange', range)
            : depositLimitsText(setting, fiat)
        }
        title={t('p2pExpress.amount.limits')}
      />
    </View>
  );
}

function AmountForm({ country, settings }: { country?: string | null; settings: P2pSetting[] }) {
  const navigation = useNavigation();
  const { name, params } = useRoute<'P2pAmount'>();
  const { type } = params;
  const { maybeHide } = useBalanceHidden();
  const { onBeforeWithdraw } = useWithdrawBefore();
  // The route only gives the initial value; after that the state changes through the currency
  // modal alone.
  const [chosenFiat, setChosenFiat] = useState(params.fiat);
  const [typed, setTyped] = useState(NOTHING_TYPED);
  // Errors stay hidden until a submit is tried, and typing or changing the currency hides them
  // again.
  const [isTried, setIsTried] = useState(false);

  const isWithdrawal = type === P2pType.Withdraw;
  const offered = p2pSettingsSelectable(settings, type);
  const preselected = p2pSettingPreselect(offered, country);
  // The chosen currency goes before the preselected one, and with neither it is undefined. A
  // chosen currency stays even when no setting matches it, so that the warning in place of the
  // terms can name it.
  const fiat = chosenFiat ?? (preselected && p2pSettingFiatTicker(preselected));
  const setting = p2pSettingFind(settings, type, fiat);
  // USDT stands in while there is no setting, because the hooks below run on every render and the
  // title and the cards need a ticker too.
  const crypto = setting ? p2pSettingCryptoTicker(setting) : CURRENCY_USDT;
  // Hooks may not be called conditionally, so the block is looked up for a deposit as well and
  // dropped on the next line.
  const withdrawBlock = useWithdrawBlock(useCurrencyMeta(crypto).data);
  const block = isWithdrawal ? withdrawBlock : undefined;
  const balance = useBalanceSpendable(crypto).data;
  const amounts = p2pAmountsOf(setting, typed.side, typed.amount);
  const arriving = setting && p2pArriving(setting, amounts);
  // The errors are there from the first render, before anything is typed. `cardOf` decides whether
  // they show, and `handleSubmit` whether they stop the submit.
  const errors = p2pAmountSchemaMake({ balance, editedSide: typed.side, setting }, t)(amounts);

  const fiatChange = useAction(async () => {
    // Several settings can share a fiat currency, and the set leaves each ticker once: EUR, EUR,
    // TRY become EUR, TRY.
    const ticker = await modalPresent(BuyCryptoFiatCurrencyModal, {
      data: [...new Set(offered.map(p2pSettingFiatTicker))],
      title: isWithdrawal ? t('buyCrypto.receiveModal.title') : undefined,
    });
    // Picking the current currency again keeps the typed amount. Another one clears it, since the
    // rate and the limits come from a different setting.
    if (ticker === fiat) return;
    setChosenFiat(ticker);
    setTyped(NOTHING_TYPED);
    setIsTried(false);
  });

  const submit = useAction(
    async ({ from, paymentMethod, to }: P2pSetting, amount: string) => {
      // Awaited first: if the check rejects, nothing is captured and there is no operation to
      // navigate with. The ticker is `from`, because `amount` is what the user gives.
      if (isWithdrawal) await onBeforeWithdraw({ amount, ticker: from });
      const operation = { amount, currencyFrom: from, currencyTo: to, type };
      p2pCaptureAmountSubmit(operation);
      return { ...operation, paymentMethod };
    },
    { leadsTo: 'P2pDestination', onDone: (next) => navigation.navigate('P2pDestination', next) },
  );
  // Both errors count here, even one that `cardOf` keeps hidden. The setting is tested first,
  // which also narrows its type for `submit.run`. A withdrawal block is not tested here; it
  // disables the button instead.
  const handleSubmit = () => {
    setIsTried(true);
    if (!setting || errors.give || errors.receive) formRefusalSignal();
    else void submit.run(setting, amounts.give);
  };

  // Builds the props that both cards share. Only the fiat card gets a press handler, since the
  // crypto currency follows from the setting.
  const cardOf = (side: P2pAmountSide) => {
    const isFiat = p2pAmountSideIsFiat(type, side);
    return {
      amount: amounts[side],
      currency: isFiat ? fiat : crypto,
      // The first digit of any amount is too little. Of two empty cards, the one typed in is at fault.
      error: isTried && (amounts[side] || side === typed.side) ? errors[side] : undefined,
      isEdited: side === typed.side,
      // Typing makes this card the edited side, so the amount on the other card becomes the
      // derived one.
      onAmountChange: (amount: string) => {
        setTyped({ amount, side });
        setIsTried(false);
      },
      onCurrencyPress: isFiat ? () => fiatChange.run() : undefined,
      testID: `P2pAmount/${side}`,
    };
  };
  // Only the hint goes through `maybeHide`; the validation above works with the real balance.
  const available = maybeHide(p2pAmountFormat(balance, crypto));
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <P2pStepHeading
          step={P2pStep.Amount}
          title={t(`p2pExpress.amount.title.${type}`, { ticker: crypto })}
        />
        {block && <WithdrawCryptoBlockAlert {...block} />}
        <P2pAmountCard
          {...cardOf(Give)}
          hint={isWithdrawal ? t('p2pExpress.amount.available', { amount: available }) : undefined}
          label={t(`p2pExpress.amount.give.${type}`)}
          maxPrec={p2pGivePrec(type)}
        />
        <P2pAmountCard
          {...cardOf(Receive)}
          hint={
            setting &&
            arriving &&
            t('p2pExpress.amount.arriving', { amount: p2pAmountFormat(arriving, setting.to) })
          }
          label={t('p2pExpress.amount.receive')}
          maxPrec={p2pReceivePrec(type)}
        />
        {isWithdrawal && (
          <BalanceGapAlert
            amount={amounts.give}
            balance={BALANCE_PAYERS.withdrawal}
            isPending={submit.isPending}
            ticker={crypto}
          />
        )}
        {setting ? (
          <Terms setting={setting} />
        ) : (
          <AlertWarning testID="P2pAmount/notOffered">
            <AlertWarning.Text>
              {fiat
                ? t('p2pExpress.amount.notOffered', { ticker: fiat })
                : t('p2pExpress.type.notAvailable')}
            </AlertWarning.Text>
          </AlertWarning>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={!!block || !setting}
          loading={submit.isPending}
          onPress={handleSubmit}
          testID="Submit"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * `useFlowStart` is called out here, above the gates, so it runs even while they have not yet let
 * the form through.
 */
export function P2pAmountScreen() {
  const { type } = useRoute<'P2pAmount'>().params;
  useFlowStart();
  return (
    <FundsGate type={type === P2pType.Deposit ? 'deposit' : 'withdrawal'}>
      {({ country }) => (
        <P2pSettingsGate>
          {(settings) => <AmountForm country={country} settings={settings} />}
        </P2pSettingsGate>
      )}
    </FundsGate>
  );
}
