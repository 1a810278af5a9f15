/**
 * What a form that edits a record saves: the fields that the user has changed as they were typed, and
 * all others as the record has them now. `opened` is the record that the form shows; another phone, or
 * time, may have changed it since.
 */
export function formFollow<Values extends object>(
  typed: Values,
  opened: Values,
  now: Values,
): Values {
  const names = Object.keys(now) as (keyof Values)[];
  const isUntouched = (name: keyof Values) =>
    JSON.stringify(typed[name]) === JSON.stringify(opened[name]);
  const followed = names.filter(isUntouched).map((name) => [name, now[name]]);
  return { ...typed, ...Object.fromEntries(followed) };
}
