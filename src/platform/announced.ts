/**
 * Properties of a view that screen readers read aloud whenever its text changes, and then whole: a new
 * figure says little without its name.
 */
export const ANNOUNCED = { 'aria-live': 'polite', accessibilityAtomic: true } as object;
