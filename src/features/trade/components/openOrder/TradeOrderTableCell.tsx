/*
 * Draws one labelled figure of an order grid, smaller when its text is long and hidden when it is
 * maskable and the user hides balances.
 */
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import { HTable, type TextVariant } from '#/shared/designSystem';

type TradeOrderTableCellProps = Maskable & {
  label: string;
  value: string;
  numberOfLines?: number;
};

/** Long numbers are written smaller: one that is cut off would be a wrong one. */
function valueVariant({ length }: string): TextVariant {
  // The length counts every character, separators and ticker included: 12 characters keep the
  // normal size, 13 to 15 get the smaller one, 16 and more the smallest.
  if (length > 15) return 'body-xs';
  return length > 12 ? 'body-s' : 'body';
}

export function TradeOrderTableCell({
  label,
  value,
  isMaskable,
  numberOfLines = 1,
}: TradeOrderTableCellProps) {
  // Only the shown text passes through the mask. The size is taken from the real value, so it
  // stays the same whether the figure is hidden or not.
  const mask = useBalanceMask({ isMaskable });
  return (
    <HTable.Cell>
      <HTable.Label adjustsFontSizeToFit numberOfLines={1}>
        {label}
      </HTable.Label>
      <HTable.Value numberOfLines={numberOfLines} variant={valueVariant(value)}>
        {mask(value)}
      </HTable.Value>
    </HTable.Cell>
  );
}
