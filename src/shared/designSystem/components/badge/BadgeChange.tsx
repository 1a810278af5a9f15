import { BadgeDefault, BadgeLoss, BadgeProfit } from './badges';
import type { BadgeProps } from './badgeVariant';

type BadgeChangeProps = Omit<BadgeProps, 'children'> & {
  change?: number;
  changeFormatted?: string;
};

/** A signed change, in the tone of a profit, a loss or neither. */
export function BadgeChange({ change = 0, changeFormatted, ...props }: BadgeChangeProps) {
  const Badge = change > 0 ? BadgeProfit : change < 0 ? BadgeLoss : BadgeDefault;
  return (
    <Badge {...props}>
      <Badge.TextNumber>{changeFormatted}</Badge.TextNumber>
    </Badge>
  );
}
