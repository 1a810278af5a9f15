import type { ReactNode } from 'react';
import type { ResultMember } from '../result/Result';
import { ResultSimple, type ResultSimpleProps } from '../result/ResultSimple';
import type { ScreenMember } from './screenMember';

type ScreenStateResultProps = Pick<ResultSimpleProps, 'answers'> & {
  Screen: ScreenMember;
  Result: ResultMember;
  title: string;
  text?: string;
  testID?: string;
  /** The buttons. */
  children?: ReactNode;
};

/** A result in the middle of a screen, with buttons at its bottom. */
export function ScreenStateResult({
  Screen,
  Result,
  answers,
  title,
  text,
  children,
  ...props
}: ScreenStateResultProps) {
  return (
    <Screen {...props}>
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <ResultSimple Result={Result} answers={answers} text={text} title={title} />
      </Screen.Content>
      <Screen.ButtonContainer>{children}</Screen.ButtonContainer>
    </Screen>
  );
}
