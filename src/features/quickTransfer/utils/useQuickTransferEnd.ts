/*
 * Runs the last step of a transfer, a cancel or a completion, as one action, and remembers which
 * step was tried and whether its outcome is unknown. The step given to run picks the mutation; the
 * status it answers with picks the success text, while onSettle hears of a success and a failure
 * alike.
 */
import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { t } from '#/shared/localization/t';
import {
  quickTransferTransactionCancelMutation,
  quickTransferTransactionCompleteMutation,
} from '../core/api/quickTransferTransactions';
import type { QuickTransferStatus } from '../core/quickTransferRecords';

type Step = 'cancel' | 'complete';

const MUTATIONS = {
  cancel: quickTransferTransactionCancelMutation,
  complete: quickTransferTransactionCompleteMutation,
};

type Options = {
  /** Whom the user pays. */
  name: string | undefined;
  onDone?: (status: QuickTransferStatus) => unknown;
  onSettle?: (step: Step, error?: unknown) => void;
};

/** Sends or cancels a confirmed transfer. Of several presses, the first one counts. */
export function useQuickTransferEnd(id: string, { name, onDone, onSettle }: Options) {
  const [step, setStep] = useState<Step>();
  const [isUnknown, setIsUnknown] = useState(false);
  const { isPending, run } = useAction(
    async (next: Step) => {
      setStep(next);
      // A new try clears the mark that an earlier one left.
      setIsUnknown(false);
      const ending = mutationExecute(MUTATIONS[next](), { id });
      // This side branch handles the rejection itself, so a failed request doesn't surface here as
      // an unhandled one. The action still gets the original promise, with its failure.
      ending.then(
        () => onSettle?.(next),
        (error) => onSettle?.(next, error),
      );
      return ending;
    },
    {
      whereToLook: t('quickTransfer.result.whereToLook'),
      doneText: (status) => t(`quickTransfer.result.${status}.text`, { name }),
      onDone,
      onUnknown: () => setIsUnknown(true),
    },
  );
  return {
    isPending,
    /** Nobody knows what the last one has done. */
    isUnknown,
    run,
    /** The last one that was tried. */
    step,
  };
}
