import { RemoveInsets, type RemoveInsetsProps } from '../insets/RemoveInsets';
import { useModalScreen } from './useModalScreen';

/** The body of a full-height modal that doesn't scroll as a whole. */
export function ModalScreenContentView({ style, ...props }: RemoveInsetsProps) {
  const { edgeEffectEnabled } = useModalScreen('ContentView');
  return (
    <RemoveInsets
      noBottom={edgeEffectEnabled}
      noTop={edgeEffectEnabled}
      replaceWithPadding
      {...props}
      style={[{ flex: 1 }, style]}
    />
  );
}
