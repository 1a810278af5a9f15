import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { BaseScrollView, type BaseScrollViewProps } from '../scroll/BaseScrollView';
import { useRefMerged } from '../scroll/useRefMerged';
import { useModalScreen } from './useModalScreen';
import { useModalScreenAndroidScrollToInput } from './useModalScreenAndroidScrollToInput';

/** The scrolling body of a full-height modal. */
export function ModalScreenContent({
  contentContainerStyle,
  onLayout,
  ref,
  style,
  ...props
}: BaseScrollViewProps) {
  const { edgeEffectEnabled } = useModalScreen('Content');
  const scrollRef = useRef<ScrollView>(null);
  const refMerged = useRefMerged(scrollRef, ref);
  const scrollToInput = useModalScreenAndroidScrollToInput(scrollRef);
  const styles = useRemoveInsetsScrollView({
    contentContainerStyle: [{ flexGrow: 1 }, contentContainerStyle],
    noBottom: edgeEffectEnabled,
    noHorizontal: true,
    noTop: edgeEffectEnabled,
    replaceWithPadding: true,
    style,
  });
  return (
    <BaseScrollView
      {...props}
      {...styles}
      ref={refMerged}
      onLayout={(event) => {
        scrollToInput.onLayout(event);
        onLayout?.(event);
      }}
    />
  );
}
