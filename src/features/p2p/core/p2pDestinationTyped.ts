import type { P2pDestinationValues } from './p2pDestination';
import type { P2pPair } from './p2pSettings';

/** An account belongs to its currency and to the way in which the money comes there. */
let typed: { pair: string; values: P2pDestinationValues } | undefined;

const pairName = ({ currencyFrom, currencyTo, paymentMethod, type }: P2pPair) =>
  [type, currencyFrom, currencyTo, paymentMethod].join();

/** Whoever goes back to change the amount finds the second step as they left it. */
export function p2pDestinationKeep(pair: P2pPair, values: P2pDestinationValues): void {
  typed = { pair: pairName(pair), values };
}

export function p2pDestinationKept(pair: P2pPair): P2pDestinationValues | undefined {
  return typed?.pair === pairName(pair) ? typed.values : undefined;
}

/** With the first step, card numbers leave the memory. */
export function p2pDestinationForget(): void {
  typed = undefined;
}
