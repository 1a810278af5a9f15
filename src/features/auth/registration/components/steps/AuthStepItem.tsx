import { type ReactNode, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useLiveStyle } from '#/shared/designSystem/core/style/useLiveStyle';
import { useAuthStep } from './AuthStepContext';
import { authStepItemStyle } from './authStepItemStyle';

type AuthStepItemProps = {
  /** The item's place within its step, from 0: later ones follow a little later. */
  order: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A block of a sign-up step; it fades and rises into place with its step. */
export function AuthStepItem({ order, style, children }: AuthStepItemProps) {
  const { index, progress } = useAuthStep();
  const view = useRef<View>(null);
  useLiveStyle(view, progress, (value) => {
    const { opacity, low } = authStepItemStyle(order, index, value);
    return { opacity: String(opacity), transform: `translateY(${low}px)` };
  });
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  );
}
