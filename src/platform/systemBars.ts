/** The look of the system bars' icons: light ones lie on dark content. */
export type SystemBarsStyle = 'auto' | 'dark' | 'light';

export type SystemBarsEntry = { readonly style: SystemBarsStyle | undefined };

const stack: SystemBarsEntry[] = [];

/** Browsers choose the icons by the colour that the page names for its bars. */
const barColors = { light: '#09090b', dark: '#f1f5f9' };

function prefersDark(): boolean {
  return window.matchMedia('(prefers-color-scheme: dark)').matches;
}

function apply(): void {
  const style = systemBarsTop()?.style;
  if (typeof document === 'undefined' || !style) return;
  const color = barColors[style === 'auto' ? (prefersDark() ? 'light' : 'dark') : style];
  // The page names a colour for each of the phone's themes; the app's own theme wins over both.
  for (const meta of document.querySelectorAll<HTMLMetaElement>('meta[name="theme-color"]')) {
    meta.content = color;
  }
}

/** The entry that decides how the bars look. */
export function systemBarsTop(): SystemBarsEntry | undefined {
  return stack.at(-1);
}

export function systemBarsPush(style: SystemBarsEntry['style']): SystemBarsEntry {
  const entry = { style };
  stack.push(entry);
  apply();
  return entry;
}

/** Puts an entry with another style in the place of `entry`, which must not be used again. */
export function systemBarsReplace(
  entry: SystemBarsEntry,
  style: SystemBarsEntry['style'],
): SystemBarsEntry {
  const next = { style };
  const index = stack.indexOf(entry);
  if (index >= 0) {
    stack[index] = next;
    apply();
  }
  return next;
}

export function systemBarsPop(entry: SystemBarsEntry): void {
  const index = stack.indexOf(entry);
  if (index >= 0) {
    stack.splice(index, 1);
    apply();
  }
}
