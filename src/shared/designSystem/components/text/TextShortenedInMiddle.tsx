import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Text as PlatformText, type TextStyle } from 'react-native';
import { textLineResizeListen } from '#/platform/textFit';
import { textShortenedFit } from '#/platform/textShorten';
import { TextSaid } from './TextSaid';

/** Characters at the end that always stay: people compare both ends of an address. */
const TAIL_LENGTH = 6;

const styles = {
  line: {
    display: 'inline-flex',
    maxWidth: '100%',
    verticalAlign: 'bottom',
  } as object as TextStyle,
  head: {
    flexShrink: 1,
    minWidth: 0,
    overflow: 'hidden',
    textOverflow: 'ellipsis',
    whiteSpace: 'pre',
  } as TextStyle,
  tail: { flexShrink: 0, whiteSpace: 'pre' } as TextStyle,
};

/** Browsers shorten texts at their end only. */
export function TextShortenedInMiddle({ children }: { children: string }) {
  const line = useRef<PlatformText>(null);
  const head = useRef<PlatformText>(null);
  const shorten = useEffectEvent(() => textShortenedFit(head.current));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width
  useLayoutEffect(() => shorten(), [children]);
  useEffect(() => textLineResizeListen(line.current, () => shorten()), []);
  return (
    // Its parts would be heard as two words.
    <TextSaid words={children}>
      <PlatformText ref={line} style={styles.line}>
        <PlatformText ref={head} style={styles.head}>
          {children.slice(0, -TAIL_LENGTH)}
        </PlatformText>
        <PlatformText style={styles.tail}>{children.slice(-TAIL_LENGTH)}</PlatformText>
      </PlatformText>
    </TextSaid>
  );
}
