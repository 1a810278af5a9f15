import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { type Texts, textsNest } from '../../scripts/texts';

/** Where each language's texts lie: the app's own English, and the translations kept here. */
const FILES: Record<string, string> = {
  en: join(__dirname, '../../.cache/texts/en.json'),
  uk: join(__dirname, '../texts/uk.json'),
  zh_Hans: join(__dirname, '../texts/zh_Hans.json'),
};

/** Regions that have no translations of their own. */
const REGIONS_WITHOUT = new Set(['ge']);

function merge(base: Texts, over: Texts): Texts {
  const merged = { ...base };
  for (const [key, value] of Object.entries(over)) {
    const old = merged[key];
    merged[key] = typeof old === 'object' && typeof value === 'object' ? merge(old, value) : value;
  }
  return merged;
}

/** The translations, read anew whenever their files change, with edits on top. */
export class TextFiles {
  private readonly edits = new Map<string, { texts: Texts; at: number }>();

  find(region: string, locale: string): { texts: Texts; modified: Date } | null {
    const file = FILES[locale];
    const modified = this.modifiedAt(locale);
    if (!file || !modified || REGIONS_WITHOUT.has(region)) return null;
    const texts = textsNest(Object.entries(JSON.parse(readFileSync(file, 'utf8'))));
    const edit = this.edits.get(locale);
    return { texts: edit ? merge(texts, edit.texts) : texts, modified: new Date(modified) };
  }

  /** Changes some texts, given by their dotted keys, until the exchange stops. */
  edit(locale: string, texts: Record<string, string>): void {
    const old = this.edits.get(locale)?.texts ?? {};
    // A second later than what was served: validators count in whole seconds.
    const at = Math.max(Date.now(), this.modifiedAt(locale) + 1000);
    this.edits.set(locale, { texts: merge(old, textsNest(Object.entries(texts))), at });
  }

  private modifiedAt(locale: string): number {
    const file = FILES[locale];
    const info = file && statSync(file, { throwIfNoEntry: false });
    return info ? Math.max(info.mtimeMs, this.edits.get(locale)?.at ?? 0) : 0;
  }
}
