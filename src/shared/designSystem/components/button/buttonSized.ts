/*
 * Holds the measures of buttons by size and derives boxes, text variants and icon sizes from them.
 * The families and ButtonSized share these functions, so a change in the table reaches both.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import type { TextVariant } from '../text/textVariantToStyle';

export type ButtonSize = 'l' | 'm' | 's' | 'xs';

type SizeRow = {
  minHeight: number;
  paddingHorizontal: number;
  paddingVertical: number;
  text: TextVariant;
};

/**
 * The heights are minimums: content taller than the row makes the button grow.
 */
const sizes: Record<ButtonSize, SizeRow> = {
  l: { minHeight: 48, paddingHorizontal: 24, paddingVertical: 12, text: 'body-l' },
  m: { minHeight: 40, paddingHorizontal: 16, paddingVertical: 8, text: 'body' },
  s: { minHeight: 32, paddingHorizontal: 12, paddingVertical: 4, text: 'body' },
  xs: { minHeight: 24, paddingHorizontal: 8, paddingVertical: 4, text: 'body-xs' },
};

export const baseButtonStyle = {
  alignItems: 'center',
  flexDirection: 'row',
  justifyContent: 'center',
  overflow: 'hidden',
} as const satisfies ViewStyle;

/** A long label gives way instead of pushing its button wider than the container. */
export const baseButtonTextStyle = {
  flexShrink: 1,
  textAlign: 'center',
} as const satisfies TextStyle;

export function buttonSizedPadding(size: ButtonSize) {
  const row = sizes[size];
  return row && { paddingHorizontal: row.paddingHorizontal, paddingVertical: row.paddingVertical };
}

/**
 * Space between icon and label: 8 for the large size, 4 for the other three.
 */
export function buttonSizedGap(size: ButtonSize): number {
  return size === 'l' ? 8 : 4;
}

/**
 * The radius is far beyond half of any height here, which gives round ends however high the button
 * grows.
 */
export function buttonSizedStyle(size: ButtonSize) {
  return (
    sizes[size] && {
      ...baseButtonStyle,
      ...buttonSizedPadding(size),
      minHeight: sizes[size].minHeight,
      gap: buttonSizedGap(size),
      borderRadius: 1000,
    }
  );
}

export function buttonSizedTextVariant(size: ButtonSize): TextVariant {
  return sizes[size]?.text;
}

/**
 * ButtonLoader picks its spinner by the same numbers, so a change here belongs there too.
 */
export function buttonSizedIconSize(size: ButtonSize): number {
  return size === 'xs' ? 16 : 24;
}
