import { Text } from '../text/Text';
import { TEXT_UNSEEN } from '../text/textUnseen';

/**
 * The heading of a screen that shows none, since it begins with a picture or with tabs. Whoever listens
 * hears where they are, and the browser calls the page by it.
 */
export function ScreenName({ children }: { children: string }) {
  return <Text.Heading style={styles.line}>{children}</Text.Heading>;
}

const styles = { line: { ...TEXT_UNSEEN, bottom: undefined } };
