import type { FunctionComponent, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A container that a screen state draws itself in: `Screen` or `ScreenTab`. */
export type ScreenMember = FunctionComponent<{ children?: ReactNode; testID?: string }> & {
  Content: FunctionComponent<{
    children?: ReactNode;
    contentContainerStyle?: StyleProp<ViewStyle>;
  }>;
  ButtonContainer: FunctionComponent<{ children?: ReactNode }>;
};
