import type { Stops } from '../Stop';

export const stops: Stops = {
  // A merchant's identifier looks like the key of a text.
  DeveloperSettings: { expected: /"merchant\./ },
  // It only passes by.
  E2eSession: { expected: /neither a heading nor a name/ },
};
