/*
 * Checks that volumes are added as exact decimals, that a total sent along isn't counted twice,
 * and that no volumes give undefined, not zero.
 */
import { analyticsVolumeTotal } from './analyticsFigures';

const volume = (maker: string, taker: string) => ({ maker, taker });

test.each([
  ['are added up', { spot: volume('0.1', '0.2'), margin: volume('1', '2') }, '3.3'],
  ['count once beside their sum', { spot: volume('1', '2'), total: volume('1', '2') }, '3'],
  ['are unknown when none is told', {}, undefined],
])('the volumes of all kinds %s', (_name, volumes, total) => {
  expect(analyticsVolumeTotal(volumes)).toBe(total);
});
