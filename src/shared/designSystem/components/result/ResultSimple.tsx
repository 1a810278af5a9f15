import { type ReactNode, useEffect } from 'react';
import { toastNoticesEnd } from '../toast/toastStore';
import type { ResultMember, ResultProps } from './Result';
import { ResultSuccess } from './results';

export type ResultSimpleProps = ResultProps & {
  Result: ResultMember;
  title?: ReactNode;
  text?: ReactNode;
};

/** A whole result block: the variant's icon, a title, a text and buttons. */
export function ResultSimple({ Result, title, text, children, ...props }: ResultSimpleProps) {
  const isSuccess = Result === ResultSuccess;
  useEffect(() => {
    // "We don't know if this went through" would speak of this success.
    if (isSuccess) toastNoticesEnd();
  }, [isSuccess]);
  return (
    <Result {...props}>
      <Result.Icon />
      <Result.Title>{title}</Result.Title>
      {text === undefined || text === null ? null : <Result.Text>{text}</Result.Text>}
      <Result.ButtonContainer>{children}</Result.ButtonContainer>
    </Result>
  );
}
