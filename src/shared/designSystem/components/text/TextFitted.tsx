import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Text as PlatformText } from 'react-native';
import { textFit, textLineResizeListen } from '#/platform/textFit';

type TextFittedProps = {
  children: ReactNode;
  /** Smaller than this share of its size, a text is cut after all. */
  scaleMin?: number;
};

/** Shrinks to fit its line, which browsers don't do by themselves: a price must not lose digits. */
export function TextFitted({ children, scaleMin = 0.5 }: TextFittedProps) {
  const text = useRef<PlatformText>(null);
  const shrink = useEffectEvent(() => textFit(text.current, scaleMin));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width
  useLayoutEffect(() => shrink(), [children, scaleMin]);
  useEffect(() => textLineResizeListen(text.current, () => shrink()), []);
  return <PlatformText ref={text}>{children}</PlatformText>;
}
