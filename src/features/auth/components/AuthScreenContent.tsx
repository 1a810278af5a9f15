import type { ReactNode, Ref } from 'react';
import type { ScrollView } from 'react-native';
import { Screen, useInsets } from '#/shared/designSystem';

type AuthScreenContentProps = {
  children?: ReactNode;
  ref?: Ref<ScrollView>;
  scrollToInputOffset?: number;
};

/** The scrolling content of a sign-in screen. */
export function AuthScreenContent({ scrollToInputOffset = 0, ...props }: AuthScreenContentProps) {
  const { safeArea } = useInsets();
  return <Screen.Content {...props} scrollToInputOffset={scrollToInputOffset + safeArea.bottom} />;
}
