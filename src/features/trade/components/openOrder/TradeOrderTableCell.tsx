import { HTable, type TextVariant } from '#/shared/designSystem';

type TradeOrderTableCellProps = { label: string; value: string; numberOfLines?: number };

/** Long numbers are written smaller: one that is cut off would be a wrong one. */
function valueVariant({ length }: string): TextVariant {
  if (length > 15) return 'body-xs';
  return length > 12 ? 'body-s' : 'body';
}

export function TradeOrderTableCell({ label, value, numberOfLines = 1 }: TradeOrderTableCellProps) {
  return (
    <HTable.Cell>
      <HTable.Label numberOfLines={1}>{label}</HTable.Label>
      <HTable.Value numberOfLines={numberOfLines} variant={valueVariant(value)}>
        {value}
      </HTable.Value>
    </HTable.Cell>
  );
}
