/*
 * Shows what an owner sees below the picture of a check: an alert if it is frozen, ways to hand it
 * on, its facts and a cancel button. The status and a claim in progress decide which of these
 * appear. Cancelling runs from a confirmation to the mutation and then to the parent's callback,
 * while sharing builds a link and falls back to the clipboard. The component keeps no copy of the
 * check, so what it shows changes with the `check` prop.
 */
import Mail from 'lucide-react-native/icons/mail';
import Printer from 'lucide-react-native/icons/printer';
import Share2 from 'lucide-react-native/icons/share-2';
import { View } from 'react-native';
import { linkShare } from '#/platform/linkShare';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  AlertSimple,
  ButtonDelete,
  ButtonDeleteTransparent,
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  SPACE,
  Styles,
  SvgAlertFilled,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type CheckDetails,
  checkCancelMutation,
  checkPrintPdfMutation,
  checksFrontUrl,
} from '../core/api/checks';
import { checkClaimIsUnderWay } from '../core/checkRules';
import { CheckStatusCode, isCheckActive } from '../core/checksEnums';
import {
  checksCaptureFailure,
  checksCaptureHistoryCancelClick,
  checksCaptureHistoryCancelConfirm,
  checksCaptureHistoryShareClick,
} from '../utils/checksCapture';
import { CheckFacts } from './checkRows';

/**
 * Confirming resolves the modal and closing it rejects, so the caller can just await the answer.
 * The resolve is wrapped to pass no value on.
 */
function ChecksCancelConfirmModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirmResult
      Button={ButtonDelete}
      closeText={t('checks.cancel.keep')}
      confirmText={t('checks.cancel.action')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ChecksCancelConfirmModal"
      text={t('checks.cancel.text')}
      title={t('checks.cancel.title')}
    />
  );
}

function CancelButton({ checkId, onCancelled }: { checkId: string; onCancelled?: () => void }) {
  const handleCancelCheck = async () => {
    // Recorded before the question is asked, so clicks that end in keeping the check are counted
    // too.
    checksCaptureHistoryCancelClick({ checkId });
    await modalPresent(ChecksCancelConfirmModal, undefined);
    // The failure handler hangs on the mutation alone, so closing the confirmation isn't recorded
    // as a cancellation that failed.
    await mutationExecute(checkCancelMutation(), { check: checkId }).catch(
      checksCaptureFailure(checksCaptureHistoryCancelConfirm, { checkId }),
    );
    checksCaptureHistoryCancelConfirm({ checkId });
    toastSuccessShow(t('checks.cancel.successToast'));
  };
  // The parent's callback goes to the action as `onDone` instead of being called at the end of the
  // handler, which keeps the handler to the cancelling itself.
  const cancel = useAction(handleCancelCheck, {
    whereToLook: t('checks.cancel.whereToLook'),
    onDone: onCancelled,
  });
  return (
    <ButtonSimple
      Button={ButtonDeleteTransparent}
      loading={cancel.isPending}
      onPress={() => cancel.run()}
      size="l"
      testID="CheckCancel"
      text={t('checks.cancel.action')}
    />
  );
}

function HandOnButtons({ checkId }: { checkId: string }) {
  const navigation = useNavigation();
  // The platform's sharing is tried first. If `linkShare` answers with a falsy value, the same
  // link goes to the clipboard, marked as sensitive.
  const share = async () => {
    checksCaptureHistoryShareClick({ checkId });
    const link = checksFrontUrl(checkId);
    if (!(await linkShare(link))) await clipboardWrite(link, { isSensitive: true });
  };
  // Printing goes through `useAction` because its `isPending` drives the button's spinner; sharing
  // shows no such state and is a plain function.
  const print = useAction(() => mutationExecute(checkPrintPdfMutation(), { check: checkId }));
  return (
    <>
      <ButtonSimple
        IconLeft={Share2}
        onPress={share}
        size="l"
        testID="CheckShare"
        text={t('checks.details.share')}
      />
      <View style={styles.pair}>
        <ButtonSimple
          Button={ButtonSecondary}
          IconLeft={Mail}
          onPress={() => navigation.navigate('ChecksSendEmail', { checkId })}
          size="l"
          style={styles.half}
          testID="CheckEmail"
          text={t('checks.details.email')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          IconLeft={Printer}
          loading={print.isPending}
          onPress={() => print.run()}
          size="l"
          style={styles.half}
          testID="CheckPrint"
          text={t('checks.details.print')}
        />
      </View>
    </>
  );
}

/** What stands under the picture of a check of one's own. */
export function ChecksOwnDetailsBody({
  check,
  onCancelled,
}: {
  check: CheckDetails;
  onCancelled?: () => void;
}) {
  // An active check with a claim in progress doesn't count as open, so it can be neither handed on
  // nor cancelled while its facts stay visible.
  const isOpen = isCheckActive(check.status) && !checkClaimIsUnderWay(check);
  // Kept apart from `isOpen` because it only takes away the buttons for handing on. Cancelling
  // depends on `isOpen` alone, so a frozen check can still be cancelled if `isCheckActive` counts
  // it as active.
  const isFrozen = check.status === CheckStatusCode.Frozen;
  return (
    <View style={styles.body}>
      {isFrozen && (
        <AlertSimple
          Icon={SvgAlertFilled}
          text={t('checks.details.frozen')}
          title={t('checks.result.blocked.title')}
        />
      )}
      {isOpen && !isFrozen && <HandOnButtons checkId={check.id} />}
      <CheckFacts isMaskable check={check} />
      {isOpen && <CancelButton checkId={check.id} onCancelled={onCancelled} />}
    </View>
  );
}

const styles = Styles.create({
  body: { gap: SPACE.m },
  pair: { flexDirection: 'row', gap: SPACE.m },
  half: { flex: 1 },
});
