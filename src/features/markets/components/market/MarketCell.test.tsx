/*
 * Checks what a market row writes and in which colour, by rendering its price and name parts on
 * their own with a guessed BTC_PERP market.
 */
import { render, screen } from '@testing-library/react';
import { themeDark } from '#/shared/designSystem';
import { marketMetaGuess } from '../../core/market/marketMetaGuess';
import { MarketCellPrice } from './MarketCellPrice';
import { MarketPairName } from './MarketPairName';

const { buttonBuy, buttonSell, text } = themeDark.color;

/** The way in which the page writes a colour. */
function asDrawn(color: string): string {
  // The style object rewrites a colour as it is set, for example from hex to rgb(), so the theme's
  // value can be compared with a computed style.
  return Object.assign(document.createElement('i').style, { color }).color;
}

// The third case has both figures, and the rate wins: 0.00012345 × 100 = 0.012345%. The fourth has
// a change but no rate, and shows a dash instead of falling back to 7%.
test.each([
  [{ dynamic: '-2.50' }, false, '-2.50%', buttonSell],
  [{ dynamic: '0' }, false, '0%', text],
  [{ dynamic: '7', fundingRate: '0.00012345' }, true, '0.012345%', buttonBuy],
  [{ dynamic: '7' }, true, '–', text],
  // The exchange hasn't sent figures yet.
  [{}, false, '–', text],
])('%j, with the funding rate: %s, reads %s', (figures, showFundingRate, shown, color) => {
  const market = {
    ...marketMetaGuess('BTC_PERP'),
    tickSize: '0.01',
    price: '1234.567',
    ...figures,
  };
  render(<MarketCellPrice market={market} showFundingRate={showFundingRate} />);
  // The price is cut to the tick size: rounding 1234.567 would give 1,234.57.
  expect(screen.getByText('1,234.56')).toBeTruthy();
  expect(getComputedStyle(screen.getByText(shown)).color).toBe(asDrawn(color));
});

test('futures are called by what they follow, with a badge', () => {
  render(<MarketPairName market={marketMetaGuess('BTC_PERP')} />);
  expect(screen.getByText('BTC')).toBeTruthy();
  expect(screen.getByText('PERP')).toBeTruthy();
});
