import type { ReactNode } from 'react';
import type { ResultMember } from '../result/Result';
import { ResultSimple, type ResultSimpleProps } from '../result/ResultSimple';
import { Screen as StackScreen } from './Screen';
import type { ScreenMember } from './screenMember';

type ScreenStateResultProps = Pick<ResultSimpleProps, 'answers'> & {
  /** The container, where it isn't that of a stack screen. */
  Screen?: ScreenMember;
  Result: ResultMember;
  title: string;
  text?: string;
  testID?: string;
  /** The buttons. */
  children?: ReactNode;
};

/** A result in the middle of a screen, with buttons at its bottom. */
export function ScreenStateResult({
  Screen = StackScreen,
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
