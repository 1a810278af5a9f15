import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FieldInputProps } from '../field/FieldInput';
import type { FieldSize } from '../field/fieldSize';

/** What every ready-made field takes for its frame. */
type FieldFrameProps = {
  disabled?: boolean;
  /** A translation key or a finished text. */
  error?: string;
  size?: FieldSize;
  style?: StyleProp<ViewStyle>;
};

/** The properties of a ready-made text field: those of its frame, and all others for its input. */
export type FieldTextInputProps = FieldFrameProps &
  Omit<FieldInputProps, 'style'> & { label?: ReactNode };
