import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { type Texts, textsMerge, textsNest, textsServed } from '../../scripts/texts';
import { LANGUAGES } from '../../scripts/translations';

const ENGLISH = join(__dirname, '../../.cache/texts/en.json');
const TRANSLATIONS = join(__dirname, '../texts');

/** Regions that have no translations of their own. */
const REGIONS_WITHOUT = new Set(['ge']);

/** The translations, read anew whenever their files change, with edits on top. */
export class TextFiles {
  private readonly edits = new Map<string, { texts: Texts; at: number }>();

  find(region: string, locale: string): { texts: Texts; modified: Date } | null {
    const modified = this.modifiedAt(locale);
    if (!modified || REGIONS_WITHOUT.has(region)) return null;
    const texts = locale === 'en' ? JSON.parse(readFileSync(ENGLISH, 'utf8')) : textsServed(locale);
    const edit = this.edits.get(locale);
    return { texts: edit ? textsMerge(texts, edit.texts) : texts, modified: new Date(modified) };
  }

  /** Changes some texts, given by their dotted keys, until the exchange stops. */
  edit(locale: string, texts: Record<string, string>): void {
    const old = this.edits.get(locale)?.texts ?? {};
    // A second later than what was served: validators count in whole seconds.
    const at = Math.max(Date.now(), this.modifiedAt(locale) + 1000);
    this.edits.set(locale, { texts: textsMerge(old, textsNest(Object.entries(texts))), at });
  }

  private modifiedAt(locale: string): number {
    const times = filesOf(locale).map(
      (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0,
    );
    const newest = Math.max(0, ...times);
    return newest && Math.max(newest, this.edits.get(locale)?.at ?? 0);
  }
}

/** The app's own English, or the translations that are kept here. */
function filesOf(locale: string): string[] {
  if (locale === 'en') return [ENGLISH];
  if (!LANGUAGES.includes(locale)) return [];
  const folder = join(TRANSLATIONS, locale);
  return readdirSync(folder).map((file) => join(folder, file));
}
