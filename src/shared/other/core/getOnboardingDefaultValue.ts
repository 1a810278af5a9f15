/** First value of the flags that remember a shown tour or prompt: nothing was shown yet. */
export function getOnboardingDefaultValue(): boolean {
  return false;
}
