import type { ReactNode } from 'react';
import { Text as PlatformText } from 'react-native';
import { TEXT_UNSEEN } from './textUnseen';

type TextSaidProps = {
  children: ReactNode;
  /** What whoever listens hears in its place. */
  words: string;
};

/**
 * A part of a `Text` that sounds like something else than it shows, such as a clock that runs down. The
 * words are a text of their own: a label on a mere part is told by few screen readers.
 */
export function TextSaid({ children, words }: TextSaidProps) {
  return (
    <PlatformText style={styles.place}>
      <PlatformText aria-hidden>{children}</PlatformText>
      <PlatformText style={TEXT_UNSEEN}>{words}</PlatformText>
    </PlatformText>
  );
}

const styles = { place: { position: 'relative' } } as const;
