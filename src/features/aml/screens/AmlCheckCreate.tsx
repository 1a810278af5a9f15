/*
 * Runs the screen where a logged-in user submits an address for an AML check. The form collects a
 * currency and an address, compares the fee with the spendable balance, and asks for confirmation
 * before the check is created. The form and the confirmation read the same pricing query, so the
 * fee card, the shortage alert and the question draw on one source. After a finished or an unknown
 * outcome the user is taken to the check history.
 */
import History from 'lucide-react-native/icons/history';
import { useState } from 'react';
import { View } from 'react-native';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { AML_FEE_CURRENCY } from '#/shared/currency/core/currencyConstants';
import {
  AlertWarning,
  ButtonIcon,
  ButtonPlainPrimary,
  FieldDropList,
  FormFieldInputPaste,
  FormSubmitButton,
  Modal,
  ModalClosedError,
  ModalConfirmRecord,
  type ModalProps,
  modalPresent,
  Screen,
  SPACE,
  Styles,
  Text,
  useForm,
  useFormValue,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AmlCurrencyIcon, AmlCurrencySelectModal } from '../components/AmlCurrencySelectModal';
import {
  AmlCheckCreateBoostBanner,
  AmlCheckCreateFeeCard,
  amlFeeFormat,
  amlFreeText,
} from '../components/amlFee';
import { AmlStateNotAuthorized } from '../components/amlResult';
import { type AmlCurrency, amlFreeChecksCount } from '../core/amlCheck';
import { type AmlPricing, amlCheckCreateMutation, amlPricingQuery } from '../core/api/amlChecks';

/**
 * Shows the address, currency and fee once more, and resolves without a value when the user
 * confirms. The request itself is made by the form, after this modal has resolved.
 */
function AmlCheckCreateConfirmModal({
  onReject,
  onResolve,
  payload: { address, currency },
}: ModalProps<{ address: string; currency: AmlCurrency }>) {
  // The form beneath has usually loaded this pricing already; `always` fetches it again on opening
  // instead of relying on the cached copy.
  const { data: pricing } = useQuery(amlPricingQuery(), { refetchOnMount: 'always' });
  // One function words the fee for both `questionOf` and the fee row, so the question and the
  // visible text cannot differ. It gives the waived-fee text if there is one, otherwise the
  // formatted price.
  const feeOf = (now?: AmlPricing) => amlFreeText(now) ?? amlFeeFormat(now?.price);
  return (
    <ModalConfirmRecord
      confirmText={t('aml.checkCreate.submit')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      questionOf={feeOf}
      // The day's free checks may have been used elsewhere since the screen opened.
      read={recordRead(amlPricingQuery())}
      record={pricing}
      testID="AmlCheckCreateConfirmModal"
    >
      {(now) => (
        <>
          <Modal.Title>{t('aml.checkCreate.confirm')}</Modal.Title>
          <VTable color="bgLayer2" style={styles.summary}>
            <VTable.Row>
              <Text color="textHead" font="InterMedium" style={styles.address}>
                {address}
              </Text>
            </VTable.Row>
            <VTable.TextRow label={t('aml.currency')} value={currency.label} />
            <VTable.TextRow label={t('aml.checkCreate.fee')} value={feeOf(now)} />
          </VTable>
        </>
      )}
    </ModalConfirmRecord>
  );
}

/**
 * The chosen currency lives in component state and the address in the form, so both the submit
 * button and the submit handler have to check the two separately.
 */
function AmlCheckForm() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const user = useUser().data;
  const hasBoost = useRouteIsRegistered('TokenBoost');
  const [currency, setCurrency] = useState<AmlCurrency>();
  const balance = useBalanceSpendable(AML_FEE_CURRENCY).data;
  // Shared by the header button and by both outcomes of a submit. An unknown outcome leads to the
  // history as well, since that is where the user can see whether the check was created.
  const historyOpen = () => navigation.navigate('AmlCheckHistory');

  const form = useForm({
    defaultValues: { address: '' },
    // The order matters: check the input, check that the feature is enabled, get the confirmation,
    // and only then create the check. Each step that throws keeps the later ones from running.
    onSubmit: async ({ formApi, value }) => {
      const { address } = value;
      // The submit button is disabled without an address or a currency, so getting here without
      // them is reported as a programming error.
      if (!address || !currency) return captureUnreachable('aml form invariant');
      // The screen can be open while the feature is disabled, because its route is removed only
      // when the feature is hidden forever.
      if (!featureIsEnabled(features.aml)) {
        await modalPresent(KycDisabledModal, { feature: 'aml' });
        // Thrown once the explanation has been closed, so that the handler does not end like a
        // completed submit and no check is created.
        throw new ModalClosedError();
      }
      await modalPresent(AmlCheckCreateConfirmModal, { address, currency });
      // Sends the currency's `value`, such as "USDT_TRC20", and not the label shown to the user.
      await mutationExecute(amlCheckCreateMutation(), { address, ticker: currency.value });
      // Reached only after the request has succeeded, so a failed attempt keeps the typed address.
      // The currency stays selected for the next check.
      formApi.setFieldValue('address', '');
    },
    action: {
      whereToLook: t('aml.checkCreate.whereToLook'),
      leadsTo: 'AmlCheckHistory',
      onDone: historyOpen,
      onUnknown: historyOpen,
    },
  });
  const hasAddress = useFormValue(form, ({ values }) => values.address !== '');
  // The fee leaves the balance before the answer comes.
  const isSubmitting = useFormValue(form, (state) => state.isSubmitting);
  const { data: pricing } = useQuery(amlPricingQuery());
  // A waived fee leaves no price, which also rules out a shortage below.
  const price = amlFreeText(pricing) ? undefined : pricing?.price;
  // Short only when the price is strictly above the balance: price "2" with balance "1.5" is
  // short, with balance "2" it is not. While the balance or the price is unknown the result is
  // false, so loading does not raise the alert.
  const isShort =
    !isSubmitting && balance !== undefined && (convertDecimal(price)?.gt(balance) ?? false);

  // The boost banner needs both a registered `TokenBoost` route and a count of zero free checks
  // from the user's benefits. That count is also zero while the user is not loaded. `isShort`
  // shows the alert and disables the submit button together.
  return (
    <Screen testID="AmlCheckCreate">
      <NavigationHeader
        right={
          <ButtonIcon
            accessibilityLabel={t('aml.checkHistory.title')}
            Button={ButtonPlainPrimary}
            Icon={History}
            onPress={historyOpen}
            testID="AmlCheckCreate/history"
          />
        }
        title={t('aml.checkCreate.title')}
      />
      <Screen.Content contentContainerStyle={styles.content}>
        <Text>{t('aml.checkCreate.lead')}</Text>
        <View>
          <FieldDropList
            label={t('aml.currency')}
            onPress={() => void modalPresent(AmlCurrencySelectModal).then(setCurrency)}
            placeholder={t('aml.currencySelect.title')}
            size="l"
            testID="AmlCheckCreate/currency"
            value={currency?.label}
          >
            {currency && <AmlCurrencyIcon value={currency.value} />}
          </FieldDropList>
          <FormFieldInputPaste
            form={form}
            label={t('aml.address')}
            name="address"
            placeholder={t('aml.checkCreate.addressPlaceholder')}
            size="l"
            testID="AmlCheckCreate/address"
          />
        </View>
        <AmlCheckCreateFeeCard balance={balance} />
        {isShort && (
          <BalanceGapAlert
            amount={price}
            balance={BalanceType.Main}
            otherwise={
              <AlertWarning>
                <AlertWarning.Text>{t('validation.notEnoughBalance')}</AlertWarning.Text>
              </AlertWarning>
            }
            ticker={AML_FEE_CURRENCY}
          />
        )}
        {hasBoost && amlFreeChecksCount(user) === 0 && <AmlCheckCreateBoostBanner />}
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          disabled={!currency || !hasAddress || isShort}
          form={form}
          testID="Submit"
          text={t('aml.checkCreate.submit')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Has an address checked for money-laundering risk. */
export function AmlCheckCreate() {
  // The form is a component of its own so that its hooks, and the queries they start, run only for
  // a logged-in user.
  return useIsLoggedIn() ? <AmlCheckForm /> : <AmlStateNotAuthorized />;
}

/**
 * `flex` and `minWidth` on the address let a long one shrink to the width of the row instead of
 * pushing past it.
 */
const styles = Styles.create({
  content: { gap: SPACE.l, paddingTop: SPACE.s },
  summary: { marginTop: SPACE.s },
  address: { flex: 1, minWidth: 0 },
});
