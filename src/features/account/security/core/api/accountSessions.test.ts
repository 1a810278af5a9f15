/*
 * Checks that placeFind brings differently named fields to one shape.
 */
import { placeFind } from './accountSessions';

const place = { country: 'Portugal', ipAddress: '10.0.0.1', userAgent: 'Chrome' };

// Covers the expected names, a nested location, and snake case.
test.each([
  place,
  { id: '5', ip: '10.0.0.1', browser: 'Chrome', location: { country: 'Portugal' } },
  { ip_address: '10.0.0.1', user_agent: 'Chrome', country: 'Portugal' },
])('a session tells where it is: %j', (sent) => {
  expect(placeFind(sent)).toEqual(place);
});
