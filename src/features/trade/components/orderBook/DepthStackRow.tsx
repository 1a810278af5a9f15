import { memo } from 'react';
import { Styles } from '#/shared/designSystem';
import { DepthBookRow, type DepthBookRowProps } from './DepthBookRow';
import { DEPTH_ORDER_ICON_SIZE } from './DepthOrderIcon';
import { DEPTH_STACK_ROW_HEIGHT } from './depthRowConfig';

/** One level of the stacked order book. */
export const DepthStackRow = memo(function DepthStackRow({ style, ...props }: DepthBookRowProps) {
  return <DepthBookRow {...props} style={[styles.row, style]} />;
});

const styles = Styles.create({
  row: {
    minHeight: DEPTH_STACK_ROW_HEIGHT,
    paddingLeft: DEPTH_ORDER_ICON_SIZE,
    paddingRight: 4,
  },
});
