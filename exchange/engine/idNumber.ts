/** An id that the exchange counts and sends as a number. The app has a text in its place. */
export function idNumber<Id extends number | null>(id: Id): string | Exclude<Id, number> {
  return id as unknown as string;
}
