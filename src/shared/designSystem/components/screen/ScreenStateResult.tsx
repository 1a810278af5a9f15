import type { ReactNode } from 'react';
import type { ResultMember } from '../result/Result';
import { ResultSimple } from '../result/ResultSimple';
import type { ScreenMember } from './screenMember';

type ScreenStateResultProps = {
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
  title,
  text,
  children,
  ...props
}: ScreenStateResultProps) {
  return (
    <Screen {...props}>
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <ResultSimple Result={Result} text={text} title={title} />
      </Screen.Content>
      <Screen.ButtonContainer>{children}</Screen.ButtonContainer>
    </Screen>
  );
}
