import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SPACE, Styles, useStyles } from '#/shared/designSystem';

type TradeOrderCellFrameProps = {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One row of an order or position list, with a thin line below. */
export function TradeOrderCellFrame({ style, ...props }: TradeOrderCellFrameProps) {
  const { cell } = useStyles(sheet);
  return <View {...props} style={[cell, style]} />;
}

const sheet = Styles.create(({ theme }) => ({
  cell: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    gap: SPACE.m,
    paddingVertical: SPACE.l,
  },
}));
