// The gathered texts aren't there before `scripts/texts.ts` has run.
declare module '*/texts/en.json' {
  const texts: Record<string, unknown>;
  export default texts;
}
