/*
 * Holds the measures that a market row and its skeleton both read, so a change here moves the two
 * together.
 */
import { Styles } from '#/shared/designSystem';
import { MARKET_CELL_HEIGHT } from '../../core/market/marketConstants';

/**
 * Also sizes the skeleton's circle, whose radius is half of this, 16.
 */
export const MARKET_CELL_ICON_SIZE = 32;

/** The frame that market rows and their placeholders share. */
export const marketCellSheet = Styles.create(({ insets, theme }) => ({
  cell: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    minHeight: MARKET_CELL_HEIGHT,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  icon: { marginRight: 8 },
  info: { marginRight: 8 },
  fill: { flex: 1, minWidth: 0 },
}));
