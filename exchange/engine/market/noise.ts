/** A fixed number between 0 and 1 for each pair: chance that comes out the same every time. */
export function noise(seed: number, step: number): number {
  let hash = Math.imul(seed ^ (step | 0), 0x9e3779b1) ^ Math.imul(step | 0, 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return ((hash ^ (hash >>> 15)) >>> 0) / 0x1_0000_0000;
}

export function seedOf(text: string): number {
  let seed = 2_166_136_261;
  for (const letter of text) seed = Math.imul(seed ^ letter.charCodeAt(0), 16_777_619);
  return seed;
}
