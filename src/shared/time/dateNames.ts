/** Sunday and January come first. */
export type DateNames = {
  dayNames: string[];
  dayNamesShort: string[];
  monthNames: string[];
  monthNamesShort: string[];
};

let namesGet: (() => DateNames) | undefined;
let known: DateNames | undefined;

/**
 * Makes these the day and month names of every formatted date. They are read with the first one, whose
 * formatter the app's first screen does without.
 */
export function dateNamesSet(next: () => DateNames): void {
  namesGet = next;
  known = undefined;
}

/** None before the texts have come. */
export function dateNames(): DateNames | undefined {
  known ??= namesGet?.();
  return known;
}
