import { type ReactNode, type Ref, use } from 'react';
import type { ScrollView, ViewStyle } from 'react-native';
import { Screen, useInsets } from '#/shared/designSystem';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';

type AuthScreenContentProps = {
  children?: ReactNode;
  ref?: Ref<ScrollView>;
  scrollToInputOffset?: number;
};

/** The scrolling content of a sign-in screen. It ends below the header, which has no background to hide it. */
export function AuthScreenContent({ scrollToInputOffset = 0, ...props }: AuthScreenContentProps) {
  const { safeArea } = useInsets();
  const top = use(HeaderHeightContext) ?? 0;
  return (
    <Screen.Content
      {...props}
      scrollToInputOffset={scrollToInputOffset + safeArea.bottom}
      style={{ clipPath: `inset(${top}px 0 0)`, scrollPaddingTop: top } as ViewStyle}
    />
  );
}
