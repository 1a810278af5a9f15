/*
 * Checks that purchases told in different shapes are read into the same brand, country, face value
 * and id.
 */
import { giftCardPurchaseRead } from './giftCardPurchases';

const ACME = { name: 'Acme', currency: 'EUR' };

test.each([
  { brand: ACME, faceValue: '25', amount: '27.5', asset: 'USDT' },
  { ...ACME, faceValue: '25', amount: '27.5', asset: 'USDT' },
  { brand: ACME, faceValue: '25', amount: '27.5', currency: 'USDT' },
  { brand: 'Acme', currency: 'EUR', amount: '25' },
])('a bought card is told by its brand and value: %o', (told) => {
  const { amount, asset, brand, country, faceValue, requestId } = giftCardPurchaseRead({
    ...told,
    country: 'Germany',
    id: '7',
  });
  expect({ ...brand, country: country.name, faceValue, requestId }).toMatchObject({
    ...ACME,
    country: 'Germany',
    faceValue: '25',
    requestId: '7',
  });
  // The last row has no `faceValue`: its amount is in the brand's own EUR, so it becomes the face
  // value and leaves no price.
  expect([amount, asset]).toEqual(told.faceValue ? ['27.5', 'USDT'] : [undefined, undefined]);
});
