// Exchanges name the fields of their records in ways of their own. The field with the app's own name comes
// first, then the only one with a similar name. Where several of those differ, any could be meant, and none
// is taken: what decides where money goes is never guessed.
import { isRecord } from '#/shared/other/core/isRecord';

/** All fields, also those within records: "bank.name". */
function fieldsList(answer: object, place = ''): [path: string, value: unknown][] {
  return Object.entries(answer).flatMap(([key, value]) => {
    const path = place + key;
    return [[path, value], ...(isRecord(value) ? fieldsList(value, `${path}.`) : [])];
  });
}

function onlyOne<Value>(values: Value[]): Value | undefined {
  return new Set(values).size === 1 ? values[0] : undefined;
}

/** A text, also from within a record, whose path is then "bank.name". Of similar names it has to fit, too. */
export function textFind(
  answer: object,
  own: string,
  similar: RegExp,
  fits: (text: string) => boolean = Boolean,
): string | undefined {
  const told = (answer as Record<string, unknown>)[own];
  // A number that is too long for one has lost digits.
  if (told && (typeof told === 'string' || Number.isSafeInteger(told))) return String(told);
  return onlyOne(
    fieldsList(answer).flatMap(([path, value]) =>
      typeof value === 'string' && similar.test(path) && fits(value) ? value : [],
    ),
  );
}

/** A record within that has one of these figures, wherever it is kept. */
export function figuresFind(
  answer: object,
  similar: RegExp,
  figures: readonly string[],
): Record<string, unknown> | undefined {
  return onlyOne(
    fieldsList(answer).flatMap(([path, value]) =>
      isRecord(value) && similar.test(path) && figures.some((figure) => figure in value)
        ? [value]
        : [],
    ),
  );
}

const ON = /^(true|1|on|enabled|active|locked)$/i;
const OFF = /^(false|0|off|disabled|inactive|unlocked)$/i;

/**
 * Whether something is on, in whichever word that is told. What is within the record has states of its own,
 * and a value that says neither tells nothing.
 */
export function flagFind(answer: object, own: string, similar: RegExp): boolean | undefined {
  const flagsOf = (isNamed: (name: string) => boolean) =>
    Object.entries(answer).flatMap(([name, value]) => {
      const isOn = ON.test(String(value));
      const isFlag = !Array.isArray(value) && (isOn || OFF.test(String(value)));
      return isNamed(name) && isFlag ? isOn : [];
    });
  return flagsOf((name) => name === own)[0] ?? onlyOne(flagsOf((name) => similar.test(name)));
}
