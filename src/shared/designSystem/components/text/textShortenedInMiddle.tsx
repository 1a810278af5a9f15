import { Text as PlatformText, type TextStyle } from 'react-native';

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
export function textShortenedInMiddle(text: string) {
  return (
    <PlatformText style={styles.line}>
      <PlatformText style={styles.head}>{text.slice(0, -TAIL_LENGTH)}</PlatformText>
      <PlatformText style={styles.tail}>{text.slice(-TAIL_LENGTH)}</PlatformText>
    </PlatformText>
  );
}
