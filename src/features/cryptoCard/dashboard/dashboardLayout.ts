export const CRYPTO_CARD_HEADER_HEIGHT = 56;
export const CRYPTO_CARD_DASHBOARD_TOP_SECTION_HEIGHT = 300;
/** Of an account without a card to pay with. */
export const CRYPTO_CARD_DASHBOARD_TOP_SECTION_HEIGHT_INACTIVE = 268;
/** The selection moves on once all but this much of a page has gone by. */
const CRYPTO_CARD_DASHBOARD_PAGER_SWITCH_OFFSET = 0.4;

/** The top section is dark in both themes, since a card's design lies behind it. */
export const TOP_COLOR = {
  ground: '#0d0e16',
  glass: 'rgba(255, 255, 255, 0.16)',
  quiet: 'rgba(255, 255, 255, 0.75)',
};

/** The page that counts as selected at `position`, which is measured in pages. */
export function pagerPageAt(position: number, selected: number): number {
  const page =
    position > selected
      ? Math.floor(position + CRYPTO_CARD_DASHBOARD_PAGER_SWITCH_OFFSET)
      : Math.ceil(position - CRYPTO_CARD_DASHBOARD_PAGER_SWITCH_OFFSET);
  return Math.max(0, page);
}
