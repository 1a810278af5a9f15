/*
 * Runs sequences of network states through `socketTradeNetworkChange` and checks the
 * `reconnectBefore` that the last state yields. The network returned for one state is the previous
 * one of the next.
 */
import { type SocketTradeNetwork, socketTradeNetworkChange } from './socketTradeNetworkChange';

const wifi = { isConnected: true, isInternetReachable: null, type: 'wifi' };
const cellular = { ...wifi, type: 'cellular' };
const offline = { isConnected: false, isInternetReachable: false, type: 'none' };
const unreachable = { ...wifi, isInternetReachable: false };
const unknown = { isConnected: null, isInternetReachable: null, type: 'unknown' };

test.each([
  ['the first state', [wifi], undefined],
  ['still the same network', [wifi, wifi], undefined],
  ['another network', [wifi, cellular], 2],
  ['back online', [wifi, offline, offline, wifi], 2],
  ['reachable again', [wifi, unreachable, wifi], 2],
  ['undetermined meanwhile', [wifi, offline, unknown, wifi], 2],
  ['still offline', [wifi, offline], undefined],
])('connections are stale after: %s', (_case, states, expected) => {
  let network: SocketTradeNetwork | undefined;
  let reconnectBefore: number | undefined;
  for (const [index, state] of states.entries()) {
    // The position, counted from one, serves as the time: wifi, offline, offline, wifi expects 2,
    // because the outage began with the second state.
    ({ network, reconnectBefore } = socketTradeNetworkChange(network, state, index + 1));
  }
  expect(reconnectBefore).toBe(expected);
});
