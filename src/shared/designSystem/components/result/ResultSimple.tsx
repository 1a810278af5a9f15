import { type ReactNode, useEffect } from 'react';
import { toastNoticesEnd } from '../toast/toastStore';
import type { ResultMember, ResultProps } from './Result';
import { ResultEmpty } from './results';

export type ResultSimpleProps = ResultProps & {
  /** The sign above the words, in place of the one for nothing there. */
  Result?: ResultMember;
  title?: ReactNode;
  text?: ReactNode;
  /** Each `actionSubject` whose outcome this is, where the exchange has told it. */
  answers?: readonly string[];
};

/** A whole result block: the variant's icon, a title, a text and buttons. */
export function ResultSimple({
  Result = ResultEmpty,
  answers,
  title,
  text,
  children,
  ...props
}: ResultSimpleProps) {
  useEffect(() => {
    if (answers) toastNoticesEnd(...answers);
  }, [answers]);
  return (
    <Result {...props}>
      <Result.Icon />
      <Result.Title>{title}</Result.Title>
      {text === undefined || text === null ? null : <Result.Text>{text}</Result.Text>}
      <Result.ButtonContainer>{children}</Result.ButtonContainer>
    </Result>
  );
}
