/*
 * Lets a holder type an amount of KXT, or step it from level to level, and puts it on hold. The
 * field's text is the one source for everything below it: the stepping buttons rewrite it, the
 * comparison table reads it on each change, and submitting parses it again. The same reading of
 * the text is used for the preview and for the request, so both speak of the same amount. After
 * the request the user returns to the boost screen.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { keyboardDismiss } from '#/platform/keyboard';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { balanceHide } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import {
  AlertAccent,
  ButtonSimple,
  FormSubmitButton,
  ModalClosedError,
  modalPresent,
  Screen,
  SPACE,
  toastSuccessShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { KxtHolderGate, KxtSection } from '../components/KxtSection';
import { KxtComparisonTable, useBenefitChangeGet } from '../components/levels/comparison';
import { MinusPlusButton } from '../components/levels/MinusPlusButton';
import { HoldConditionsInfoModal } from '../components/position/holdNotices';
import { KxtAmountField, kxtAmountValidators } from '../components/position/KxtAmountField';
import { kxtHoldMutation } from '../core/api/kxtHolding';
import type { KxtHoldingLevel } from '../core/api/kxtToken';
import { holdAmountStepDown, holdAmountStepUp, kxtAmountRead } from '../core/holdRules';
import { useKxtFullInfo } from '../core/useKxtFullInfo';
import { kxtFormat, UNHOLD_TERMS } from '../utils/kxtFormat';

function HoldForm({ levels }: { levels: KxtHoldingLevel[] }) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // What is already held and not queued for release. Steps are measured from it, because a level
  // depends on the total and not on the typed part alone.
  const { realHold } = useKxtFullInfo();
  const spendable = useBalanceSpendable(CURRENCY_KXT).data;
  // Counts as 0 until the spendable balance has loaded, and the validators are built from it on
  // each render.
  const max = new Decimal(spendable ?? 0);

  const form = useForm({
    defaultValues: { amount: '' },
    validators: kxtAmountValidators(max),
    // The feature is checked at the moment of submitting, with the value from the latest render.
    // Throwing after the modal ends the submit before the mutation; a plain return would let it
    // pass for a finished hold and lead on to onDone.
    onSubmit: async ({ value }) => {
      if (featureIsDisabled(features.kxt)) {
        await modalPresent(KycDisabledModal, { feature: 'kxt' });
        throw new ModalClosedError();
      }
      // Normalizes the text before it is sent: "0100" becomes "100" and "5." becomes "5". toFixed
      // also keeps tiny amounts out of exponent notation, so 0.00000001 isn't sent as "1e-8".
      const amount = kxtAmountRead(value.amount).toFixed();
      await mutationExecute(kxtHoldMutation(), { amount });
      toastSuccessShow(t('kxt.hold.done', { amount: balanceHide(kxtFormat(amount)) }));
    },
    action: {
      whereToLook: t('kxt.boost.whereToLook'),
      // Both outcomes go back to the boost screen, where the position and the queue show what
      // became of the tokens.
      onDone: () => navigation.popTo('TokenBoost'),
      onUnknown: () => navigation.popTo('TokenBoost'),
    },
  });
  const amount = useFormValue(form, (state) => state.values.amount);
  const changeGet = useBenefitChangeGet(levels);

  // Replaces the typed text with the result of a rule. With 500 held and levels at 1000 and 5000,
  // plus on an empty field gives 500, plus again gives 4500, and minus then returns to 500. The
  // spendable balance plays no part in a step, so the result can exceed max; that is left to the
  // validators and the balance alert.
  const step = (rule: typeof holdAmountStepUp) => {
    keyboardDismiss();
    form.setFieldValue('amount', rule(amount, realHold, levels));
  };
  const onMinusClick = () => step(holdAmountStepDown);
  const onPlusClick = () => step(holdAmountStepUp);

  return (
    <Screen testID="TokenHold">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.s }}>
        <KxtAmountField form={form} max={max} maxLabel={t('kxt.boost.position.main')}>
          <MinusPlusButton
            accessibilityLabel={t('kxt.boost.levels.previous')}
            Icon={Minus}
            onPress={onMinusClick}
            testID="TokenHold/minus"
          />
          <MinusPlusButton
            accessibilityLabel={t('kxt.boost.levels.next')}
            Icon={Plus}
            onPress={onPlusClick}
            testID="TokenHold/plus"
          />
        </KxtAmountField>
        <FormBalanceGapAlert
          balance={BALANCE_PAYERS.hold}
          form={form}
          name="amount"
          ticker={CURRENCY_KXT}
        />
        <KxtSection title={t('kxt.hold.benefitsAfter')}>
          <KxtComparisonTable change={changeGet(kxtAmountRead(amount))} color="bgLayer1" />
        </KxtSection>
        <AlertAccent>
          <AlertAccent.Text variant="body-s">{t('kxt.hold.terms', UNHOLD_TERMS)}</AlertAccent.Text>
          <AlertAccent.ButtonContainer>
            <ButtonSimple
              Button={AlertAccent.Button}
              onPress={() => void modalPresent(HoldConditionsInfoModal)}
              testID="TokenHold/conditions"
              text={t('hold.info.conditions.title')}
            />
          </AlertAccent.ButtonContainer>
        </AlertAccent>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('kxt.boost.hold')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Puts tokens of the main balance on hold. */
export function TokenHoldScreen() {
  // The gate passes both ladders, but only the holding one matters here: putting tokens on hold
  // moves them within what the user owns.
  return <KxtHolderGate>{({ holding }) => <HoldForm levels={holding} />}</KxtHolderGate>;
}
