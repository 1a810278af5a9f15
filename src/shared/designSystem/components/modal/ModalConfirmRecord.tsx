import { type ReactNode, useState } from 'react';
import type { RecordRead } from '#/shared/api/core/query/recordRead';
import { t } from '#/shared/localization/t';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { toastInfoShow } from '../toast/toastShow';
import { ModalConfirm, type ModalConfirmProps } from './ModalConfirm';

type ModalConfirmRecordProps<Value> = Omit<
  ModalConfirmProps,
  'children' | 'onConfirm' | 'question'
> & {
  children: (record: Value) => ReactNode;
  /** Gets the record as it is now. */
  onConfirm: (record: Value) => unknown;
  /** What the user agrees to, such as the amount that will move. */
  questionOf: (record: Value) => string;
  /** Gives nothing once the record has ended. */
  read: RecordRead<Value | undefined>;
  /** As the phone has it. */
  record: Value;
};

/**
 * For what was confirmed elsewhere than in `ModalConfirmRecord`: ends the action, and says so, if it
 * reads otherwise by now than the user has seen it.
 */
export function confirmedCheck(shown: unknown, now: unknown): void {
  if (JSON.stringify(now) === JSON.stringify(shown)) return;
  toastInfoShow(t('modalConfirm.changed'));
  throw new ModalClosedError();
}

/**
 * Asks before something is done with a record that another phone may have changed meanwhile: it is read
 * when the user confirms, and if the question has become another one, that is asked first.
 */
export function ModalConfirmRecord<Value>({
  children,
  onConfirm,
  questionOf,
  read,
  record,
  ...props
}: ModalConfirmRecordProps<Value>) {
  const [changed, setChanged] = useState<Value>();
  const shown = changed ?? record;
  const confirm = async () => {
    const now = await read();
    if (now && questionOf(now) === questionOf(shown)) return onConfirm(now);
    toastInfoShow(t(now ? 'modalConfirm.changed' : 'modalConfirm.ended'));
    if (now) setChanged(() => now);
    else props.onClose?.();
    throw new ModalClosedError();
  };
  return (
    <ModalConfirm {...props} onConfirm={confirm} question={questionOf(shown)}>
      {children(shown)}
    </ModalConfirm>
  );
}
