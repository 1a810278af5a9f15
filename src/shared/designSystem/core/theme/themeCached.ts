import type { Theme } from './theme';

/** A value that is made of a theme, made once for each theme. */
export function themeCached<T>(make: (theme: Theme) => T): (theme: Theme) => T {
  const values = new Map<Theme, T>();
  return (theme) => {
    let value = values.get(theme);
    if (value === undefined) {
      value = make(theme);
      values.set(theme, value);
    }
    return value;
  };
}
