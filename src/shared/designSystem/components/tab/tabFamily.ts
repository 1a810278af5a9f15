import type { FunctionComponent, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { PressableProps } from '../pressable/Pressable';
import type { TextProps } from '../text/Text';
import type { TabSize } from './tabSize';

export type TabProps = Omit<PressableProps, 'style' | 'children' | 'onPress'> & {
  /** The key that the row selects the tab by. */
  value: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

export type TabContainerProps<Value extends string = string> = {
  selectedValue: Value | null | undefined;
  /** Asks for another tab; the owner stores the new key. */
  onValueChange: (value: Value) => void;
  /** The selected tab was pressed once more. */
  onSelectedPress?: () => void;
  size?: TabSize;
  /** The tabs share the full width of the row. */
  shouldStretchHorizontal?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
  children?: ReactNode;
};

export type TabCounterProps = { count: number; maxDigits?: number; style?: StyleProp<ViewStyle> };

export type TabTextBlockProps = {
  title: ReactNode;
  subTitle?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Any kind of tab: the cell, its row and the parts that its content is made of. */
export type TabMember = FunctionComponent<TabProps> & {
  Container: <Value extends string>(props: TabContainerProps<Value>) => ReactNode;
  Title: FunctionComponent<TextProps>;
  Counter: FunctionComponent<TabCounterProps>;
};
