import type { ReactNode } from 'react';
import type { ResultMember, ResultProps } from './Result';

export type ResultSimpleProps = ResultProps & {
  Result: ResultMember;
  title?: ReactNode;
  text?: ReactNode;
};

/** A whole result block: the variant's icon, a title, a text and buttons. */
export function ResultSimple({ Result, title, text, children, ...props }: ResultSimpleProps) {
  return (
    <Result {...props}>
      <Result.Icon />
      <Result.Title>{title}</Result.Title>
      {text === undefined || text === null ? null : <Result.Text>{text}</Result.Text>}
      <Result.ButtonContainer>{children}</Result.ButtonContainer>
    </Result>
  );
}
