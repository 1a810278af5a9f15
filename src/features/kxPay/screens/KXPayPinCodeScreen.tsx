/*
 * Has the user prove themselves by PIN or biometrics, then approves the payment carried in the
 * route params. Where biometrics can be used, the prompt opens on arrival and again from the pad;
 * a pass there and a right PIN both lead to approve. That sends the payment's id and, on success,
 * moves on to KXPaySuccess with the same params. The pad is disabled while the prompt or the
 * approval is pending, so neither can be started twice from it.
 */
import { PinEntry } from '#/features/security/components/PinEntry';
import { authPinCanUnlock } from '#/features/security/core/pin/AuthPinRecord';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { securityStore } from '#/features/security/core/securityStore';
import {
  BiometryResponse,
  biometryPrompt,
} from '#/features/security/utils/localAuth/biometryPrompt';
import { pinLogOutForced } from '#/features/security/utils/pin/pinLogOutForced';
import { usePinCheck } from '#/features/security/utils/pin/usePinCheck';
import { useAction, useIsInFrontGet } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen, useOnce, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { sleep } from '#/shared/other/core/sleep';
import { kxPayAmountFormat, kxPayApproveMutation } from '../kxPayments';

/** Milliseconds: the screen is drawn before the phone's prompt lies over it. */
const PROMPT_DELAY = 32;

/** However the prompt fails, the pad is still there. */
async function biometryPasses(): Promise<boolean> {
  await sleep(PROMPT_DELAY);
  // Only Pass gives true. Any other answer and a rejection both become false, so the action ends
  // normally and nothing is approved.
  return biometryPrompt({ knownIdentity: true, passIfUnavailable: false }).then(
    (answer) => answer === BiometryResponse.Pass,
    () => false,
  );
}

export function KXPayPinCodeScreen() {
  const navigation = useNavigation();
  const isInFront = useIsInFrontGet();
  const { name, params } = useRoute<'KXPayPinCode'>();
  const { payment } = params;
  const pin = useQuery(authPinQuery()).data;
  // Both are required: biometrics on this device and a PIN record that can unlock.
  const canPrompt = useStore(securityStore).hasBiometrics && authPinCanUnlock(pin);

  const approval = useAction(() => mutationExecute(kxPayApproveMutation(), payment.id), {
    whereToLook: t('kxPay.whereToLook'),
    leadsTo: 'KXPaySuccess',
    onDone: () => navigationWithReset(navigation, { from: 'KXPay', to: 'KXPaySuccess', params }),
  });
  const approve = async () => {
    // Whoever has left during the check has changed their mind.
    if (!isInFront()) return;
    await approval.run();
    // Still here after a refusal or a lost answer: the payment's screen says how it stands.
    navigation.goBack();
  };

  const biometry = useAction(biometryPasses, { onDone: (hasPassed) => hasPassed && approve() });
  const promptBiometry = async () => {
    if (canPrompt) await biometry.run();
  };
  // The returned value tells useOnce whether the prompt could be shown, as canPrompt may change
  // once the PIN record has been read.
  useOnce(() => {
    void promptBiometry();
    return canPrompt;
  });

  // The check's own text is taken out because it is one of three: the paying notice comes first,
  // then this text, then the purpose with amount and payee.
  const { text, ...check } = usePinCheck({ onRight: approve, onExhausted: pinLogOutForced });
  const purpose = t('kxPay.pin.text', { amount: kxPayAmountFormat(payment), payee: payment.payee });
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <PinEntry
          {...check}
          disabled={approval.isPending || biometry.isPending}
          onBiometry={canPrompt ? promptBiometry : undefined}
          text={approval.isPending ? t('kxPay.pin.paying') : (text ?? purpose)}
          title={t('pinCode.current.title')}
        />
      </Screen.ContentView>
    </Screen>
  );
}
