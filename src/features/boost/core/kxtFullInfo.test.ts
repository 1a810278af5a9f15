/*
 * Checks that holds subtract exactly, where plain numbers make 0.3 - 0.1 into 0.19999999999999998;
 * the JSON round trip turns each Decimal into its string.
 */
import { kxtFullInfoMake } from './kxtFullInfo';

test('what is queued or assigned is taken off the hold to the last digit', () => {
  const info = kxtFullInfoMake({
    main: '10',
    hold: '0.3',
    unhold: '0.1',
    launchpad: '0.1',
    rate: 3,
  });
  expect(JSON.parse(JSON.stringify(info))).toMatchObject({
    realHold: '0.2',
    realHoldWithoutLaunchpad: '0.1',
    realHoldEquivalent: '0.6',
    owning: '10.3',
    owningEquivalent: '30.9',
  });
});
