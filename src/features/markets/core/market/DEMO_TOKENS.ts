/** The currencies of demo trading. */
export const DEMO_TOKENS: ReadonlySet<string> = new Set(['DBTC', 'DECL', 'DUSDT']);
