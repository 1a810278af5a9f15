import { Styles } from '#/shared/designSystem';

/** Lists rely on every market row being exactly this high. */
export const MARKET_CELL_HEIGHT = 64;
export const MARKET_CELL_ICON_SIZE = 32;

/** The frame that market rows and their placeholders share. */
export const marketCellSheet = Styles.create(({ insets, theme }) => ({
  cell: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    height: MARKET_CELL_HEIGHT,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  icon: { marginRight: 8 },
  info: { marginRight: 8 },
  fill: { flex: 1, minWidth: 0 },
}));
