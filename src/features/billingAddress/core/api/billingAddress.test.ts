/*
 * Checks that whatever the server sends is read into an address the update form accepts, or into
 * null.
 */
import { billingAddressUpdateSchema } from '../billingAddressUpdateSchema';
import { billingAddressRead } from './billingAddress';

const ADDRESS = {
  firstName: 'Ann',
  lastName: 'Lee',
  country: 'LT',
  city: 'Vilnius',
  line1: 'Pylimo 1',
  zip: '01141',
};

test('an address whose second line comes as null can be saved again', () => {
  const address = billingAddressRead({ address: { ...ADDRESS, id: 7, line2: null } as never });
  // Line2 is optional in the schema but not nullable, so a null left in place would block saving.
  expect(billingAddressUpdateSchema.safeParse(address).success).toBe(true);
  expect(address).toEqual(ADDRESS);
});

test.each([null, {}, { address: null }, { address: [] }, { address: { id: 7, line1: null } }])(
  '%j is no address',
  (answer) => expect(billingAddressRead(answer as never)).toBeNull(),
);
