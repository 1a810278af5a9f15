/*
 * Draws two deposit screens, one for the pay service of the platform and one for Ivy, from a
 * single form. They differ in the method and the route name they pass to InstantDeposit. There
 * `useFiatDeposit` keeps the amount, the checks and the submit, and the form only shows its values
 * and passes input back. The platform screen also asks first whether the device can pay this way.
 */
import { View } from 'react-native';
import { ConvertInputWithChips } from '#/features/convert/components/input/ConvertInputWithChips';
import {
  PaymentMethodUnavailable,
  PaymentScreenState,
} from '#/features/payment/components/PaymentScreenState';
import { PlatformPayButton } from '#/features/payment/components/PlatformPayButton';
import { platformPayAvailableQuery } from '#/features/payment/core/api/platformPay';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { ButtonSimple, CurrencyIcon, Screen, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { DepositPlatformBankFee } from '../../components/fiat/depositFeeBoxes';
import {
  DepositSetbackNotice,
  DepositVerificationNotice,
} from '../../components/fiat/depositNotices';
import { FundsGate } from '../../components/fundsGates';
import { DepositMethod, depositMethodPlatform } from '../../core/depositSettings';
import { useFiatDeposit } from '../../utils/useFiatDeposit';

export function DepositPlatformScreen() {
  const { data, isError } = useQuery(platformPayAvailableQuery());
  // Both a clear `false` and a failure with no answer end here. While the answer is still
  // undefined the form goes ahead, so the check does not hold it up.
  if (data === false || (!data && isError)) return <PaymentMethodUnavailable />;
  return (
    <FundsGate type="deposit">
      {() => <InstantDeposit method={depositMethodPlatform()} route="DepositPlatform" />}
    </FundsGate>
  );
}

/**
 * There is no availability query here; whether Ivy can be used shows in InstantDeposit, once the
 * settings have a provider for it or not.
 */
export function DepositIvyScreen() {
  return (
    <FundsGate type="deposit">
      {() => <InstantDeposit method={DepositMethod.Ivy} route="DepositIvy" />}
    </FundsGate>
  );
}

type InstantDepositProps = { method: DepositMethod; route: 'DepositPlatform' | 'DepositIvy' };

function InstantDeposit({ method, route }: InstantDepositProps) {
  // `route` is a union of two names, and both routes take the same params, so one read fits either
  // screen.
  const { fromCryptoCard, ticker } = useRoute<typeof route>().params;
  const currency = useCurrencyMeta(ticker).data;
  const { amount, isPending, provider, providerId, settings, submit, ...deposit } = useFiatDeposit({
    firstRoute: route,
    fromCryptoCard,
    method,
    ticker,
  });

  // The settings must come before the provider check. In the other order, a provider that is
  // missing only because the settings still load would be shown as an unavailable method.
  if (!settings.data) {
    return <PaymentScreenState queries={[settings]} title={t('deposit.fiat.failed')} />;
  }
  if (!provider || !providerId) return <PaymentMethodUnavailable />;
  // When more verification is asked for, the amount and the fee stay visible, but a notice takes
  // the place of the pay button, so nothing can be submitted from here.
  const needsVerification = provider.options?.isNeedAdditinalKYCVerification;
  // While a submit runs, the entry takes no touches, so the amount cannot be changed by a tap or a
  // chip under a running payment. Typing and chips share one handler and thus the same path. The
  // button is chosen by comparing with `depositMethodPlatform()`, the same call from which
  // DepositPlatformScreen gets its method.
  return (
    <Screen testID={route}>
      <Screen.Content contentContainerStyle={styles.content}>
        <View style={styles.currency}>
          <CurrencyIcon url={currency?.image} />
          <Text color="textHead" font="InterMedium">
            {currency?.name ?? ticker}
          </Text>
        </View>
        <View pointerEvents={isPending ? 'none' : 'auto'} style={styles.entry}>
          <ConvertInputWithChips
            amount={amount}
            chipsTicker={ticker}
            currency={ticker}
            error={deposit.error}
            onAmountChange={deposit.onAmountChange}
            onChipPress={deposit.onAmountChange}
            style={styles.input}
            testID="DepositAmount"
          />
        </View>
        <DepositPlatformBankFee amount={amount} provider={providerId} ticker={ticker} />
        <DepositSetbackNotice setback={deposit.setback} />
        {needsVerification && <DepositVerificationNotice />}
      </Screen.Content>
      {!needsVerification && (
        <Screen.ButtonContainer>
          {method === depositMethodPlatform() ? (
            <PlatformPayButton loading={isPending} onPress={submit} />
          ) : (
            <ButtonSimple
              loading={isPending}
              onPress={submit}
              testID="Submit"
              text={t('deposit.fiat.toBank')}
            />
          )}
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  currency: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'center',
    paddingTop: SPACE.xl,
  },
  entry: { gap: SPACE.l },
  input: { height: 90 },
});
