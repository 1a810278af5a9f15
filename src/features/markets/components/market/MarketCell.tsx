/*
 * Wraps the plain market row with a menu that opens on a long press. The row is lit for as long as
 * the menu's promise is pending, and its ref tells the popover where to point.
 */
import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { PopoverPlacement, popoverPresent, useTheme } from '#/shared/designSystem';
import { MarketCellContent, type MarketCellContentProps } from './MarketCellContent';
import { MarketCellMenu, type MarketCellMenuPayload } from './MarketCellMenu';

/**
 * The long press and the ref are left out because this component sets both itself.
 */
export type MarketCellProps = Omit<MarketCellContentProps, 'onLongPress' | 'ref'> &
  Omit<MarketCellMenuPayload, 'market'> & { disablePopover?: boolean };

/** A market of a list. Held down, it offers what can be done with the market. */
export function MarketCell({
  market,
  disablePopover = false,
  onSelectAlert,
  showMoveToTop,
  style,
  ...props
}: MarketCellProps) {
  const { color } = useTheme();
  const isLoggedIn = useIsLoggedIn();
  const row = useRef<View>(null);
  const [isMenuOpen, setIsMenuOpen] = useState(false);

  const menuOpen = async () => {
    // Without a login, or with the popover disabled, a long press does nothing and the row isn't
    // lit.
    if (!isLoggedIn || disablePopover) return;
    setIsMenuOpen(true);
    // The light goes out in `finally`, so a popover that fails doesn't leave the row marked.
    await popoverPresent(
      MarketCellMenu,
      { market, onSelectAlert, showMoveToTop },
      {
        arrowColor: 'accentBlackInvert',
        from: row,
        isBackdropFaded: false,
        offsetY: 0,
        placement: PopoverPlacement.Top,
      },
    ).finally(() => setIsMenuOpen(false));
  };

  // The caller's style comes last and so can override the background, including the lit one.
  return (
    <MarketCellContent
      {...props}
      market={market}
      onLongPress={menuOpen}
      ref={row}
      style={[{ backgroundColor: isMenuOpen ? color.bgLayer2 : color.bgLayer1 }, style]}
    />
  );
}
