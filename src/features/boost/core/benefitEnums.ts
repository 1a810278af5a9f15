/** Where a benefit comes from; `Undefined` when the user doesn't have it. */
export const BenefitState = numberedBothWays({ Undefined: 0, Owning: 1, Holding: 2 });
export type BenefitState = 0 | 1 | 2;

/** How a benefit changes at the level that it is compared with. */
export const BenefitStatus = numberedBothWays({ EQUAL: 0, NEGATIVE: -1, POSITIVE: 1 });
export type BenefitStatus = -1 | 0 | 1;

function numberedBothWays<const Members extends Record<string, number>>(members: Members) {
  const names = Object.fromEntries(Object.entries(members).map(([name, value]) => [value, name]));
  return { ...names, ...members } as Members & Record<number, keyof Members>;
}
