/*
 * Draws the buttons that complete or cancel a quick transfer. Both start their step through the
 * same `end` object, so while one step runs its button shows the loading state and the other is
 * disabled.
 */
import { ButtonSecondary, ButtonSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { QuickTransferStatus } from '../core/quickTransferRecords';
import type { useQuickTransferEnd } from '../utils/useQuickTransferEnd';

type Props = {
  cancelText?: string;
  /**
   * Passed in and not created here, so the caller works with the same running step as the buttons.
   */
  end: ReturnType<typeof useQuickTransferEnd>;
  /**
   * With undefined, or a status other than `Pending`, only the cancel button is shown.
   */
  status: QuickTransferStatus | undefined;
};

/** For a transfer that may still be open: sends it, if it is confirmed, or takes it back. */
export function QuickTransferEndButtons({ cancelText, end, status }: Props) {
  // `end.step` counts only while something is pending; otherwise neither button is loading or
  // disabled.
  const running = end.isPending ? end.step : undefined;
  return (
    <>
      {status === QuickTransferStatus.Pending && (
        <ButtonSimple
          disabled={running === 'cancel'}
          loading={running === 'complete'}
          onPress={() => end.run('complete')}
          testID="QuickTransferSendNow"
          text={t('quickTransfer.result.sendNow')}
        />
      )}
      <ButtonSimple
        Button={ButtonSecondary}
        disabled={running === 'complete'}
        loading={running === 'cancel'}
        onPress={() => end.run('cancel')}
        testID="QuickTransferCancel"
        text={cancelText ?? t('quickTransfer.result.cancel')}
      />
    </>
  );
}
