import { useBalanceHidden } from '#/features/balance/core/useBalanceHidden';
import { HTable, type TextVariant } from '#/shared/designSystem';

type TradeOrderTableCellProps = {
  label: string;
  value: string;
  /** An amount of the user's, which they may have hidden. */
  isOwn?: boolean;
  numberOfLines?: number;
};

/** Long numbers are written smaller: one that is cut off would be a wrong one. */
function valueVariant({ length }: string): TextVariant {
  if (length > 15) return 'body-xs';
  return length > 12 ? 'body-s' : 'body';
}

export function TradeOrderTableCell({
  label,
  value,
  isOwn = false,
  numberOfLines = 1,
}: TradeOrderTableCellProps) {
  const { maybeHide } = useBalanceHidden();
  return (
    <HTable.Cell>
      <HTable.Label numberOfLines={1}>{label}</HTable.Label>
      <HTable.Value numberOfLines={numberOfLines} variant={valueVariant(value)}>
        {isOwn ? maybeHide(value) : value}
      </HTable.Value>
    </HTable.Cell>
  );
}
