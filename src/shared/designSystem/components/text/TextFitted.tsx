import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Text as PlatformText } from 'react-native';
import { textFit, textLineResizeListen } from '#/platform/textFit';

type TextFittedProps = {
  children: ReactNode;
  /** It never wraps. */
  isLine: boolean;
  /** Smaller than this share of its size, a text is cut after all. */
  scaleMin: number;
};

/** Shrinks to fit its line, which browsers don't do by themselves: a price must not lose digits. */
export function TextFitted({ children, isLine, scaleMin }: TextFittedProps) {
  const text = useRef<PlatformText>(null);
  const shrink = useEffectEvent(() => textFit(text.current, scaleMin));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width
  useLayoutEffect(() => shrink(), [children, scaleMin]);
  useEffect(() => textLineResizeListen(text.current, () => shrink()), []);
  return (
    <PlatformText ref={text} style={isLine ? styles.line : styles.block}>
      {children}
    </PlatformText>
  );
}

/** The text around it keeps its lines in place. */
const line = { lineHeight: 0 };
const styles = {
  line,
  // Shrinks until its longest word fits: a number in two lines reads as two. Spaces at the end of a line
  // would count as part of it.
  block: { ...line, overflowWrap: 'normal', whiteSpace: 'pre-line' } as object,
};
