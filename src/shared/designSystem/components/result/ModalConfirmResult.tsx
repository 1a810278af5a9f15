/*
 * Puts a large result block into a confirmation modal, and hands all but the sign, title and text
 * on to that modal. `children` is left out of the props because the block takes its place.
 */
import type { ComponentProps } from 'react';
import { ModalConfirm } from '../modal/ModalConfirm';
import type { ResultMember } from './Result';
import { ResultSimple } from './ResultSimple';
import { ResultWarning } from './results';

type ModalConfirmResultProps = Omit<ComponentProps<typeof ModalConfirm>, 'children'> & {
  Result?: ResultMember;
  text: string;
  title: string;
};

/** Asks before something is done, under a sign: a warning unless given. */
export function ModalConfirmResult({
  Result = ResultWarning,
  text,
  title,
  ...props
}: ModalConfirmResultProps) {
  return (
    <ModalConfirm {...props}>
      <ResultSimple Result={Result} size="l" text={text} title={title} />
    </ModalConfirm>
  );
}
