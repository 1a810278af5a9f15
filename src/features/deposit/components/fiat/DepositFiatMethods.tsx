/*
 * Lays out the ways to pay in a fiat currency, with the device's own payment button set apart from
 * the rest. DepositMethodsLoad hands over the methods once the settings are there; the platform
 * method becomes a form with an amount, fees and a pay button, and the others become rows that
 * lead to their own screens. The form's state and its submission live in useFiatDeposit, so the
 * field, the fee boxes, the notice and the button all follow one deposit.
 */
import { View } from 'react-native';
import { PlatformPayButton } from '#/features/payment/components/PlatformPayButton';
import { FieldInputSimple, FieldText, Row, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { depositMethodPlatform } from '../../core/depositSettings';
import { FIAT_DECIMALS } from '../../core/utils/depositFees';
import { useFiatDeposit } from '../../utils/useFiatDeposit';
import { DepositMethodRows, DepositMethodsLoad } from './DepositMethodRows';
import { DepositPlatformBankFee, depositLimitsText } from './depositFeeBoxes';
import { DepositSetbackNotice, DepositVerificationNotice } from './depositNotices';

/** Every way to pay a fiat currency in; it stands in a screen's scrolling content. */
export function DepositFiatMethods({ ticker }: { ticker: string }) {
  return (
    <DepositMethodsLoad ticker={ticker}>
      {(methods, settings) => {
        // Taking the platform method out and comparing lengths shows whether it was there: of
        // three methods with it two remain, and 2 < 3 draws the section. If nothing was taken out,
        // the lengths match and the heading doesn't speak of "other" methods.
        const others = methods.filter((method) => method !== depositMethodPlatform());
        const hasPlatformPay = others.length < methods.length;
        return (
          <View style={styles.methods} testID="DepositFiatMethods">
            {hasPlatformPay && <PlatformPaySection ticker={ticker} />}
            {others.length > 0 && (
              <View style={styles.others}>
                <Text.Heading variant="h4">
                  {t(hasPlatformPay ? 'deposit.fiat.otherMethods' : 'deposit.fiat.methods')}
                </Text.Heading>
                <Row.Container>
                  <DepositMethodRows methods={others} settings={settings} ticker={ticker} />
                </Row.Container>
              </View>
            )}
          </View>
        );
      }}
    </DepositMethodsLoad>
  );
}

/** A deposit by Google Pay without a further screen. */
function PlatformPaySection({ ticker }: { ticker: string }) {
  const { amount, provider, providerId, ...deposit } = useFiatDeposit({
    firstRoute: 'DepositSelect',
    method: depositMethodPlatform(),
    ticker,
  });
  // Without a provider and its id there are no limits or fees to show, so the section draws
  // nothing. The hook above has to run before this return, since React needs the same hooks on
  // each render.
  if (!provider || !providerId) return null;
  // A provider that wants further verification gets the notice in place of the form, so no amount
  // can be entered or paid here.
  if (provider.options?.isNeedAdditinalKYCVerification) return <DepositVerificationNotice />;
  return (
    <View style={styles.section} testID="PlatformPaySection">
      <View>
        <FieldInputSimple
          disabled={deposit.isPending}
          error={deposit.error}
          filter="decimal"
          label={t('global.amountOfMoney')}
          maxPrec={FIAT_DECIMALS}
          onChangeText={deposit.onAmountChange}
          placeholder={depositLimitsText(provider, ticker)}
          size="l"
          testID="DepositAmount"
          value={amount}
        >
          <FieldText>{ticker}</FieldText>
        </FieldInputSimple>
        <DepositPlatformBankFee amount={amount} provider={providerId} ticker={ticker} />
      </View>
      <DepositSetbackNotice setback={deposit.setback} />
      <PlatformPayButton loading={deposit.isPending} onPress={deposit.submit} />
    </View>
  );
}

const styles = Styles.create({
  methods: { gap: SPACE.xl },
  others: { gap: SPACE.m },
  section: { gap: SPACE.m },
});
