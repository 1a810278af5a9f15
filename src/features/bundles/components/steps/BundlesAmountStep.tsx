// The first step of creating and of editing a plan.

import ChartPie from 'lucide-react-native/icons/chart-pie';
import { useState } from 'react';
import { ConvertInput } from '#/features/convert/components/input/ConvertInput';
import { ConvertFlow } from '#/features/convert/core/ConvertFlow';
import { ConvertTopUpSource } from '#/features/convert/core/ConvertTopUpSource';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  Accordion,
  ButtonSimple,
  formRefusalSignal,
  Icon,
  modalPresent,
  RADIUS,
  Row,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import type { BundlePreset } from '../../core/api/bundlePresets';
import { BundlesBalancesAction } from '../../core/bundlesEnums';
import { BUNDLES_MIN_AMOUNT, bundlesValidateAmount } from '../../core/bundlesRules';
import { bundlesTickers } from '../../utils/bundlesFormat';
import { BundlesCurrencyIcons } from '../presets/BundlesPresetImage';
import { BundlesBalancesModal } from './stepModals';
import { useBundlesStepHeader } from './useBundlesStepHeader';

/**
 * One line of the opened section. The name comes from the currency's metadata and is undefined
 * until that is there, so the ticker serves as the title and the name only as the subtitle.
 * `percentage` is already in percent.
 */
function BundlesInvestedInAsset({ percentage, ticker }: BundlePreset['assets'][number]) {
  const name = useCurrencyMeta(ticker).data?.name;
  return (
    <Row>
      <TickerIcon size={32} ticker={ticker} />
      <Row.TextBlock subTitle={name} title={ticker} />
      <Row.Content>
        <Icon color="iconSecondary" Icon={ChartPie} size={16} />
        <Row.Text>{formatPercent(percentage)}</Row.Text>
      </Row.Content>
    </Row>
  );
}

/**
 * `isOpen` doesn't steer the accordion; it only mirrors what `onStateChange` reports. It starts as
 * false, so the small icons sum up the basket until the list itself shows the same currencies.
 */
function BundlesInvestedInSection({ preset }: { preset: BundlePreset }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Accordion onStateChange={setIsOpen} style={styles.card} testID="BundlesInvestedIn">
      <Accordion.Header style={styles.header}>
        <Accordion.Title style={styles.wide} variant="h5">
          {t('bundles.create.step1.investedIn')}
        </Accordion.Title>
        {!isOpen && <BundlesCurrencyIcons tickers={bundlesTickers(preset)} />}
      </Accordion.Header>
      <Accordion.Content>
        {preset.assets.map((asset) => (
          <BundlesInvestedInAsset {...asset} key={asset.ticker} />
        ))}
      </Accordion.Content>
    </Accordion>
  );
}

/** Converting leaves the steps; the other two ways come back to them. */
function fundsAdd(navigation: StackNavigation, ticker: string, action: BundlesBalancesAction) {
  // Deposit is opened from within the flow, with the currency already chosen.
  if (action === BundlesBalancesAction.Deposit) {
    navigation.navigate('Deposit', { ticker });
  } else if (action === BundlesBalancesAction.Transfer) {
    // The direction is fixed: funds leave spot and arrive in the main balance.
    navigation.navigate('Transfer', { from: 'spot', ticker, to: 'main' });
  } else {
    // `popTo` goes back to the tabs and drops the screens above them, this step included. `to` is
    // the currency the plan pays with, so the conversion ends in what is lacking here, and
    // `source` records that bundles asked for it.
    navigation.popTo('Tabs', {
      screen: 'Convert',
      params: {
        flow: ConvertFlow.TopUp,
        source: ConvertTopUpSource.Bundles,
        to: ticker,
        type: ConvertType.Convert,
      },
    });
  }
}

type BundlesAmountStepProps = {
  currency: string;
  /**
   * Shown until the user types. It is read on each render and not copied into state, so a value
   * that arrives late still appears.
   */
  initialAmount?: string;
  /**
   * Called only with an amount that passed `bundlesValidateAmount`, as the string that was
   * entered, so no digits are lost to a float.
   */
  onContinue: (amount: string) => void;
  /**
   * While it is undefined the section with the currencies is left out, but the amount can be
   * entered all the same.
   */
  preset: BundlePreset | undefined;
};

/**
 * Holds the entered amount and checks it on every render, yet shows the error only after Continue
 * was pressed. The amount leaves through `onContinue`; the plus button leads by way of a sheet to
 * one of the three ways of adding funds.
 */
export function BundlesAmountStep(props: BundlesAmountStepProps) {
  const { currency, initialAmount = '', onContinue, preset } = props;
  const navigation = useNavigation();
  const { name } = useRoute();
  // Undefined until the balance has loaded. The check against the maximum is skipped then, so the
  // user can go on without it.
  const available = useBalanceSpendable(currency).data;
  // Undefined means that nothing was typed yet, which differs from an emptied field. With an
  // initial amount of '100', clearing the field gives '' and `??` keeps it; `||` would bring the
  // 100 back.
  const [typed, setAmount] = useState<string>();
  const amount = typed ?? initialAmount;
  const [wasTried, setWasTried] = useState(false);
  // Derived and not stored, so it follows the amount, the balance and the currency by itself.
  const error = bundlesValidateAmount({ amount, available, currency }, t);

  useBundlesStepHeader(1);

  // Typing hides the error again until the next press of Continue, so the user isn't corrected in
  // the middle of a number.
  const amountChange = (entered: string) => {
    setAmount(entered);
    setWasTried(false);
  };
  // With '49' the minimum of 50 isn't met: the error appears, the refusal is signalled and
  // `onContinue` isn't called. With '50' and enough balance the step ends.
  const next = () => {
    setWasTried(true);
    if (error) formRefusalSignal();
    else onContinue(amount);
  };
  // The promise resolves with the chosen action, and only then does `fundsAdd` navigate.
  // Dismissing the sheet rejects, so the user stays on this step.
  const fundsAsk = () =>
    modalPresent(BundlesBalancesModal, { ticker: currency }).then((action) =>
      fundsAdd(navigation, currency, action),
    );

  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m, paddingTop: SPACE.l }}>
        <Text.Heading>{t('bundles.create.step1.title')}</Text.Heading>
        <Text>
          {t('bundles.create.step1.text', { ticker: currency, value: BUNDLES_MIN_AMOUNT })}
        </Text>
        <ConvertInput
          amount={amount}
          available={available}
          balance={BALANCE_PAYERS.bundles}
          currency={currency}
          error={wasTried ? error : undefined}
          onAmountChange={amountChange}
          onPlus={fundsAsk}
          style={styles.input}
          testID="BundlesAmountInput"
          topUpSource={ConvertTopUpSource.Bundles}
        />
        <BalanceGapAlert amount={amount} balance={BALANCE_PAYERS.bundles} ticker={currency} />
        <Row.Container>
          <Row>
            <Text variant="h5">{t('autoInvest.create.payWith')}</Text>
            <Row.Content>
              <TickerIcon size={24} ticker={currency} />
              <Row.Label>{currency}</Row.Label>
            </Row.Content>
          </Row>
        </Row.Container>
        {preset && <BundlesInvestedInSection preset={preset} />}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple onPress={next} testID="Continue" text={t('global.action.continue')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The negative margin of `header` takes back some of the card's padding above and below it. Its
 * minimum height matters when the section opens, because the icons then leave the header.
 */
const styles = Styles.create({
  input: { marginTop: SPACE.xl },
  card: { borderRadius: RADIUS.l, padding: SPACE.l },
  header: { marginVertical: -SPACE.xs, minHeight: 28 },
  wide: { flex: 1 },
});
