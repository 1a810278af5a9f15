/*
 * Wraps the scroll view so that its insets suit the sheet: with the edge effect on, top and bottom
 * are left to the content, which then scrolls beneath the fades.
 */
import { useRemoveInsetsScrollView } from '../insets/useRemoveInsetsScrollView';
import { BaseScrollView, type BaseScrollViewProps } from '../scroll/BaseScrollView';
import { useModalScreen } from './useModalScreen';

/** The scrolling body of a full-height modal. */
export function ModalScreenContent({
  contentContainerStyle,
  style,
  ...props
}: BaseScrollViewProps) {
  const { edgeEffectEnabled } = useModalScreen('Content');
  // `flexGrow: 1` lets short content fill the height; the caller's styles come later and can
  // override it.
  const styles = useRemoveInsetsScrollView({
    contentContainerStyle: [{ flexGrow: 1 }, contentContainerStyle],
    noBottom: edgeEffectEnabled,
    noHorizontal: true,
    noTop: edgeEffectEnabled,
    replaceWithPadding: true,
    style,
  });
  return <BaseScrollView {...props} {...styles} />;
}
