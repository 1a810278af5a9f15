const MODULUS = 2 ** 32;

/**
 * Numbers from 0 up to 1, always the same ones for a seed, so that an ornament looks alike every time
 * and everywhere. The order of the draws is part of an ornament's look.
 */
export function highlightsRandom(seed: number): () => number {
  // The product stays exact for seeds below two million.
  let state = (seed * 2654435761) % MODULUS || 1;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / MODULUS;
  };
}
