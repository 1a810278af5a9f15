// Exchanges spell the names that the app knows in ways of their own: "FORMA", "Form-A" and "form_a" are one,
// and so are "ADVANCED_LIMIT" and "limit_advanced". A name that the app doesn't know stays what it is.

/** "NotStarted" and "NOT-STARTED" as "not_started". */
export function snakeCase(name: unknown): string {
  return String(name)
    .replace(/([a-z])(?=[A-Z])/g, '$1_')
    .replaceAll(/[- ]/g, '_')
    .toLowerCase();
}

const wordsOf = (name: unknown) => snakeCase(name).split(/[^a-z\d]+/);
const lettersOf = (name: unknown) => wordsOf(name).join('');
const lettersSorted = (name: unknown) => wordsOf(name).sort().join('');

/** The name that is meant, however its words are joined, written or ordered. */
export function nameFind<Name extends string>(
  names: Readonly<Record<string, Name>>,
  told: unknown,
): Name | undefined {
  const known = Object.values(names);
  const alike = (form: typeof lettersOf) => known.find((name) => form(name) === form(told));
  return alike(lettersOf) ?? alike(lettersSorted);
}

/** The same where more may follow, as in "HEDGE_MODE". */
export function nameBegunFind<Name extends string>(
  names: Readonly<Record<string, Name>>,
  told: unknown,
): Name | undefined {
  return Object.values(names).find((name) => lettersOf(told).startsWith(lettersOf(name)));
}

/** The app's name in place of the one that was told, if it has one for it. */
export function nameTake<Name extends string>(
  names: Readonly<Record<string, Name>>,
  told: Name,
): Name {
  return nameFind(names, told) ?? told;
}

/** The first that an exchange's own word may mean. */
export function wordFind<Known extends string>(
  meanings: readonly (readonly [word: RegExp, Known])[],
  told: string | null | undefined,
): Known | undefined {
  return told ? meanings.find(([word]) => word.test(told))?.[1] : undefined;
}
