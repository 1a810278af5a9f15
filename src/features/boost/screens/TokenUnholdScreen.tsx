/*
 * Lets a holder choose how much KXT to take off the hold and previews what remains. Submitting
 * doesn't send anything from this screen itself: it opens one modal to choose between the queue
 * and an instant release, then a second one to confirm. The levels for the preview come from the
 * gate, and the amounts from the live position.
 */
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertAccent,
  FormSubmitButton,
  modalPresent,
  Screen,
  SPACE,
  useForm,
  useFormValue,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { KxtHolderGate, KxtSection } from '../components/KxtSection';
import { KxtLevelChangeRow, useBenefitChangeGet } from '../components/levels/comparison';
import { KxtUnholdRestrictedWarning } from '../components/position/holdNotices';
import { KxtAmountField, kxtAmountValidators } from '../components/position/KxtAmountField';
import { KxtUnholdConfirmModal, KxtUnholdModal } from '../components/unhold/unholdModals';
import type { KxtHoldingLevel } from '../core/api/kxtToken';
import { kxtAmountRead } from '../core/holdRules';
import { useKxtFullInfo } from '../core/useKxtFullInfo';
import { kxtFormat, UNHOLD_TERMS } from '../utils/kxtFormat';

function UnholdForm({ levels }: { levels: KxtHoldingLevel[] }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { launchpad, realHold, realHoldWithoutLaunchpad } = useKxtFullInfo();
  // The launchpad's share can't be released. The floor covers a share larger than the real hold:
  // 100 held with 150 assigned would give -50, and becomes 0.
  const max = Decimal.max(0, realHoldWithoutLaunchpad);
  const changeGet = useBenefitChangeGet(levels);

  // The order matters: the first modal resolves to the choice that the second one needs. If either
  // rejects, the rejection passes on to the form's submit. The change is negated because the
  // comparison takes an unhold as a negative change.
  const showModal = async (unheld: Decimal) => {
    const amount = unheld.toFixed();
    const change = changeGet(unheld.neg());
    const instantlyUnhold = await modalPresent(KxtUnholdModal, { ...change, amount });
    await modalPresent(KxtUnholdConfirmModal, { amount, instantlyUnhold });
  };
  const form = useForm({
    defaultValues: { amount: '' },
    validators: kxtAmountValidators(max),
    onSubmit: ({ value }) => showModal(kxtAmountRead(value.amount)),
    action: { onDone: () => navigation.popTo('TokenBoost') },
  });
  // Empty or half-typed text such as "." reads as 0, so the preview then shows today's hold
  // unchanged.
  const typed = kxtAmountRead(useFormValue(form, (state) => state.values.amount));
  // Caps only the preview: with 200 available and 500 typed, it shows the result of releasing 200,
  // so the remainder can't turn negative while the user types.
  const leaving = Decimal.min(typed, max);

  return (
    <Screen testID="TokenUnhold">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.s }}>
        <KxtAmountField form={form} max={max} maxLabel={t('kxt.unhold.available')} />
        {launchpad.gt(0) && <KxtUnholdRestrictedWarning />}
        <KxtSection title={t('kxt.unhold.after')}>
          <VTable color="bgLayer1">
            <VTable.TextRow
              label={t('kxt.unhold.remaining')}
              value={maybeHide(kxtFormat(realHold.minus(leaving)))}
            />
            <KxtLevelChangeRow change={changeGet(leaving.neg())} />
          </VTable>
        </KxtSection>
        <AlertAccent>
          <AlertAccent.Text variant="body-s">{t('kxt.hold.terms', UNHOLD_TERMS)}</AlertAccent.Text>
        </AlertAccent>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('global.action.continue')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Takes tokens off the hold, through the queue or at once. */
export function TokenUnholdScreen() {
  return <KxtHolderGate>{({ holding }) => <UnholdForm levels={holding} />}</KxtHolderGate>;
}
