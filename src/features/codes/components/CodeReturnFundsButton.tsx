/*
 * A button that returns the funds of an unused code to the user after a confirmation. The return
 * is done by activating the code, through the same mutation that redeems one. The parent learns
 * the outcome through callbacks: `onSuccess` when the funds are back, `onOutdated` when the code's
 * state can no longer be relied on.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAction, useIsInFrontGet } from '#/shared/action/useAction';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSecondary,
  ButtonSimple,
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  SPACE,
  Styles,
  toastSuccessShow,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { codeActivateMutation } from '../core/api/codes';
import { codesDeactivateClicked } from '../utils/codesAction';

/**
 * Confirming resolves without a value; the code stays with the button that opened the modal.
 */
function CodeReturnFundsModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmTestID="CodeReturnFundsModalReturn"
      confirmText={t('code.returnFunds.return')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="CodeReturnFundsModal"
    >
      <View style={[styles.circle, { backgroundColor: useTheme().color.accentOrange }]}>
        <Icon color="accentWhite" Icon={RefreshCw} size={32} />
      </View>
      <Modal.Title style={styles.centred}>{t('code.returnFunds.title')}</Modal.Title>
      <Modal.Text style={styles.centred}>{t('code.returnFunds.text')}</Modal.Text>
    </ModalConfirm>
  );
}

type CodeReturnFundsButtonProps = {
  code: string;
  disabled?: boolean;
  /**
   * Called as the action's `onDone`, after the success toast.
   */
  onSuccess?: () => void;
  /** The code may no longer be active: it was refused, or nobody knows whether the funds came back. */
  onOutdated?: () => void;
  style?: StyleProp<ViewStyle>;
};

export function CodeReturnFundsButton({
  code,
  disabled,
  onOutdated,
  onSuccess,
  style,
}: CodeReturnFundsButtonProps) {
  // A getter rather than a value: it is read when the request fails, by which time the user may
  // have left the screen. A value taken at render would be out of date.
  const isInFront = useIsInFrontGet();
  const fundsReturn = useAction(
    async () => {
      // Awaited first, so dismissing the modal rejects here and the code is not activated.
      await modalPresent(CodeReturnFundsModal, undefined);
      await mutationExecute(codeActivateMutation(), { code }).catch((error) => {
        // The usual reason for a refusal is that somebody has used the code meanwhile.
        if (apiErrorIsRefusal(error) && isInFront()) onOutdated?.();
        // Rethrown so that the success steps below are skipped and `useAction` still handles the
        // failure. `onOutdated` is an addition to that handling, not a replacement for it.
        throw error;
      });
      // Reported only after the mutation has succeeded, so cancelled and failed attempts are not
      // counted.
      codesDeactivateClicked();
      toastSuccessShow(t('code.returnFunds.done'));
    },
    { whereToLook: t('codes.whereToLook'), onDone: onSuccess, onUnknown: onOutdated },
  );
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      disabled={disabled}
      IconLeft={Undo2}
      loading={fundsReturn.isPending}
      onPress={() => fundsReturn.run()}
      style={style}
      testID="CodeReturnFunds"
      text={t('code.returnFunds.title')}
    />
  );
}

const styles = Styles.create({
  circle: { alignSelf: 'center', borderRadius: 32, marginBottom: SPACE.l, padding: SPACE.l },
  centred: { textAlign: 'center' },
});
