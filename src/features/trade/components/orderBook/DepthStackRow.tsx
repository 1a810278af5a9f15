/*
 * Gives a DepthBookRow the padding and least height of the stacked book.
 */
import { memo } from 'react';
import { Styles } from '#/shared/designSystem';
import { DepthBookRow, type DepthBookRowProps } from './DepthBookRow';
import { DEPTH_STACK_ROW_HEIGHT } from './depthRowConfig';
import { DEPTH_STACK_PADDING } from './depthStackStyles';

/** One level of the stacked order book. */
export const DepthStackRow = memo(function DepthStackRow({ style, ...props }: DepthBookRowProps) {
  // The caller's style comes last, so it wins where both set the same property.
  return <DepthBookRow {...props} style={[styles.row, style]} />;
});

const styles = Styles.create({
  row: { ...DEPTH_STACK_PADDING, minHeight: DEPTH_STACK_ROW_HEIGHT },
});
