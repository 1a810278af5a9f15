import { type ReactNode, useMemo } from 'react';
import { View, type ViewProps } from 'react-native';
import {
  SCREEN_INSET_MIN,
  SCREEN_PADDING_LEFT,
  SCREEN_PADDING_RIGHT,
} from '../../core/style/insets';
import { StyleScopeProvider } from '../../core/style/StyleScope';
import { RemoveInsets } from './RemoveInsets';
import { useInsets } from './useInsets';

/** Lets a screen take the sides of a wide window, too: for charts, and for what stands in columns. */
function FullWidthRoot({ children }: { children: ReactNode }) {
  const insets = useInsets();
  const wide = useMemo(() => {
    const { left, right } = insets.safeArea;
    return {
      ...insets,
      left: Math.max(SCREEN_PADDING_LEFT, left + SCREEN_INSET_MIN),
      right: Math.max(SCREEN_PADDING_RIGHT, right + SCREEN_INSET_MIN),
    };
  }, [insets]);
  return <StyleScopeProvider insets={wide}>{children}</StyleScopeProvider>;
}

function WithMargins({ style, ...props }: ViewProps) {
  const { left, right } = useInsets();
  return <View {...props} style={[{ marginLeft: left, marginRight: right }, style]} />;
}

/** A bar that has its ends where headers have them, above content that stands in a column. */
function FullWidthBar(props: ViewProps) {
  return (
    <RemoveInsets noHorizontal>
      <FullWidthRoot>
        <WithMargins {...props} />
      </FullWidthRoot>
    </RemoveInsets>
  );
}

export const FullWidth = Object.assign(FullWidthRoot, { Bar: FullWidthBar });
