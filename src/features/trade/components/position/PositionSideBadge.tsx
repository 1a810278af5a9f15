/*
 * Names a position's side in a badge, with the profit look for Buy and the loss look otherwise.
 * The look tells the side, not how the position is doing.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { BadgeLoss, BadgeProfit, BadgeSimple, type BadgeSize } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { humanizeSide } from '../../core/position/humanizeSide';
import { Side } from '../../core/Side';

type PositionSideBadgeProps = { side: Side; size?: BadgeSize; style?: StyleProp<ViewStyle> };

/** Long or short. */
export function PositionSideBadge({ side, ...props }: PositionSideBadgeProps) {
  return (
    <BadgeSimple
      {...props}
      Badge={side === Side.Buy ? BadgeProfit : BadgeLoss}
      text={t(`trade.openPositions.chip.side.${humanizeSide(side)}`)}
    />
  );
}
