/** Adds style rules to the page. Parts that need one add it once, while their module loads. */
export function globalStyleAdd(rules: string): void {
  if (typeof document === 'undefined') return;
  const element = document.createElement('style');
  element.textContent = rules;
  document.head.append(element);
}
