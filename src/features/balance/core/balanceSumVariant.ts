/** Keeps a total of hundreds of millions on one line of a small phone. */
export const balanceSumVariant = (text: string) => (text.length > 17 ? 'h2' : 'h1');
