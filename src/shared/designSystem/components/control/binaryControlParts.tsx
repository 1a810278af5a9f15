import { type Context, type RefObject, use, useId, useRef, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { FAULT } from '#/platform/faultReveal';
import { Styles } from '../../core/style/Styles';
import { uiComponentError } from '../../core/uiComponentError';
import { useAnnounced } from '../hooks/useAnnounced';
import type { BinaryControlHandle } from '../pressable/useBinaryControlHandle';
import { Text, type TextProps } from '../text/Text';
import { textLineHeight } from '../text/textVariantToStyle';
import {
  type BinaryControlSize,
  binaryControlBoxSize,
  binaryControlTextVariant,
} from './binaryControlSize';

/** What a container tells the control and the texts inside it. */
export type BinaryControlContextValue = {
  size: BinaryControlSize;
  /** Of the content, which names the control. */
  contentId: string;
  control: RefObject<BinaryControlHandle | null>;
  /** What is wrong with the control's value; the content says so. */
  error: string | undefined;
  setError: (error: string | undefined) => void;
};

type BinaryControlContainerProps = ViewProps & { size?: BinaryControlSize };

/** The parts that lay a two-state control out beside its texts. */
export function binaryControlParts(
  name: string,
  PartsContext: Context<BinaryControlContextValue | null>,
) {
  function usePartOf(part: string) {
    const container = use(PartsContext);
    if (!container) throw uiComponentError(name, part);
    return container;
  }

  function Container({ size = 'm', style, ...props }: BinaryControlContainerProps) {
    const contentId = useId();
    const control = useRef<BinaryControlHandle>(null);
    const [error, setError] = useState<string>();
    return (
      <PartsContext value={{ size, contentId, control, error, setError }}>
        <View {...props} style={[styles.container, style]} />
      </PartsContext>
    );
  }

  function Content({ children, style, ...props }: ViewProps) {
    const { contentId, control, error, size } = usePartOf('Content');
    useAnnounced(error);
    // A press on the texts is meant for the control; links inside them keep theirs.
    const pressProps = { onClick: () => control.current?.changeValue() };
    return (
      <View nativeID={contentId} {...pressProps} {...props} style={[styles.content, style]}>
        {children}
        {error && (
          <Text {...FAULT} color="conditionError" variant={binaryControlTextVariant(size)}>
            {error}
          </Text>
        )}
      </View>
    );
  }

  function Title(props: TextProps) {
    const { size } = usePartOf('Title');
    return (
      <Text
        color="textHead"
        font="InterMedium"
        variant={binaryControlTextVariant(size)}
        {...props}
      />
    );
  }

  function Description(props: TextProps) {
    const { size } = usePartOf('Text');
    return <Text variant={binaryControlTextVariant(size)} {...props} />;
  }

  return { Container, Content, Title, Text: Description };
}

/** Moves a control to the middle of the first line beside it. */
export function binaryControlLineStyle(size: BinaryControlSize) {
  const lineHeight = textLineHeight(binaryControlTextVariant(size));
  return { marginTop: (lineHeight - binaryControlBoxSize(size)) / 2 };
}

const styles = Styles.create({
  container: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  content: { flexShrink: 1, cursor: 'pointer' } as object,
});
