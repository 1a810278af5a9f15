// Whoever hears the app is in the field while a search shows what it has found.

/** What the nearest lists around a field show: how many things, or why there are none. Nothing while they load. */
function foundRead(field: Element): number | string | null | undefined {
  for (let around = field.parentElement; around; around = around.parentElement) {
    const parts = Array.from(
      around.querySelectorAll<HTMLElement>(':is([data-found],[data-outcome]):not([inert] *)'),
    );
    if (parts.length === 0) continue;
    const total = parts.reduce((sum, { dataset }) => sum + Number(dataset.found ?? 0), 0);
    return total === 0 ? parts.find((part) => part.matches('[data-outcome]'))?.textContent : total;
  }
  return undefined;
}

/** Milliseconds without another letter, after which typing rests. */
const REST = 1000;

/** What was found may change for a while, as where each letter has its own answer. */
const LOOKS = 5;

/**
 * Tells what a search shows once typing rests, or whenever an exchange that searches by itself has
 * answered, and whatever else it has found a moment later. Whoever has gone on by then isn't told.
 */
export function foundListen(
  field: unknown,
  onFound: (found: number | string) => void,
): (() => void) | undefined {
  if (!(field instanceof Element)) return undefined;
  let looks = 0;
  let told: number | string | undefined;
  const timer = setInterval(() => {
    const hasLeft = field.closest('[inert]');
    const found = hasLeft ? undefined : foundRead(field);
    if (found && found !== told) onFound(found);
    told = found ?? told;
    if (told) looks += 1;
    if (hasLeft || looks === LOOKS) clearInterval(timer);
  }, REST);
  return () => clearInterval(timer);
}
