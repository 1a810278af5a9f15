import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { fontFamilyWithFallback } from '../theme/fontFamilyWithFallback';
import type { StyleScope } from './StyleScope';

type Reliance = Partial<Record<keyof StyleScope, boolean>>;

/** A sheet that depends on the scope, with what it has resolved so far. */
export type ScopeSheet<Named> = {
  (scope: StyleScope): Named;
  cache?: Map<string, Named>;
  reliance?: Reliance;
};

/**
 * Registers styles with the platform, which draws registered ones faster: each when it is first read,
 * since no screen needs them all.
 */
function registered<T extends object>(sheet: T): T {
  const styles = {} as T;
  for (const name of Object.keys(sheet) as (keyof T)[]) {
    const property = { configurable: true, enumerable: true };
    Object.defineProperty(styles, name, {
      ...property,
      get() {
        const { style } = StyleSheet.create({ style: sheet[name] as TextStyle });
        Object.defineProperty(styles, name, { ...property, value: style });
        return style;
      },
    });
  }
  return styles;
}

type Named<T> = { [Name in keyof T]: ViewStyle | TextStyle | ImageStyle };

function create<T extends Named<T>>(sheet: (scope: StyleScope) => T & Named<T>): ScopeSheet<T>;
function create<T extends Named<T>>(sheet: T & Named<T>): T;
function create<T extends Named<T>>(sheet: T | ((scope: StyleScope) => T)): T | ScopeSheet<T> {
  return typeof sheet === 'function' ? sheet : registered(sheet);
}

function compose<T>(first: StyleProp<T>, second: StyleProp<T>): StyleProp<T> {
  return first && second ? [first, second] : first || second;
}

export const Styles = {
  create,
  compose,
  flatten: StyleSheet.flatten,
  absoluteFill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const,
};

function scopeKey(reliance: Reliance, { theme, bp, insets }: StyleScope): string {
  let key = '';
  if (reliance.theme) key += `|theme:${theme.type}`;
  if (reliance.bp) key += `|bp:${bp}`;
  if (reliance.insets) {
    const { top, right, bottom, left, safeArea } = insets;
    key += `|insets:${top},${right},${bottom},${left}`;
    key += `|safeArea:${safeArea.top},${safeArea.right},${safeArea.bottom},${safeArea.left}`;
  }
  return key;
}

/** The scope, noting which of its fields are read. */
function scopeTracked(scope: StyleScope, reliance: Reliance): StyleScope {
  const read = <Field extends keyof StyleScope>(field: Field) => {
    reliance[field] = true;
    return scope[field];
  };
  return {
    get theme() {
      return read('theme');
    },
    get bp() {
      return read('bp');
    },
    get insets() {
      return read('insets');
    },
  };
}

function resolve<T>(sheet: ScopeSheet<T>, scope: StyleScope): T {
  const styles = sheet(scope) as Record<string, TextStyle>;
  for (const [name, style] of Object.entries(styles)) {
    if (style.fontFamily) {
      styles[name] = { ...style, fontFamily: fontFamilyWithFallback(style.fontFamily) };
    }
  }
  return registered(styles) as T;
}

/**
 * The sheet's styles for a scope. All components that use the sheet share them, and a sheet is
 * resolved once for each combination of the fields that its first resolution read.
 */
export function stylesResolveCached<T>(sheet: ScopeSheet<T>, scope: StyleScope): T {
  sheet.cache ??= new Map();
  if (!sheet.reliance) {
    const reliance: Reliance = {};
    const styles = resolve(sheet, scopeTracked(scope, reliance));
    sheet.reliance = reliance;
    sheet.cache.set(scopeKey(reliance, scope), styles);
    return styles;
  }
  const key = scopeKey(sheet.reliance, scope);
  let styles = sheet.cache.get(key);
  if (!styles) {
    styles = resolve(sheet, scope);
    sheet.cache.set(key, styles);
  }
  return styles;
}
