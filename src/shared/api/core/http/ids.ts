/** An id that is written in digits. 0 stands for none. */
const ID = /("?)(-?[1-9]\d*)\1/g;
const IN_DIGITS = String.raw`(?:"-?[1-9]\d*"|-?[1-9]\d*)`;
const NAME = String.raw`"(?:ids?|uuid|\w+(?:I[dD]|_id|U[uU][iI][dD])s?)"\s*:\s*`;
/** A field with such an id, or with a list of them. */
const FIELD = new RegExp(
  String.raw`(${NAME})(${IN_DIGITS}|\[\s*${IN_DIGITS}(?:\s*,\s*${IN_DIGITS})*\s*\])(?=\s*[,}\]])`,
  'g',
);

/** Whether an id came as a number, by the service that gave it, and by itself. */
const given = new Map<string, boolean>();

/** What the paths of one service begin with, such as `/v2/smart`. */
const serviceOf = (path = '') => /^(?:\/?[^/?]+){0,2}/.exec(path)![0];

function idsReplace(json: string, write: (id: string, isText: boolean) => string): string {
  return json.replace(
    FIELD,
    (_found, name: string, ids: string) =>
      name + ids.replace(ID, (_id, quote: string, id: string) => write(id, quote !== '')),
  );
}

/**
 * Within the app each id is a text, as it is in links, whether the exchange sends texts or numbers. Those
 * that came from a `path` go back in the form in which they came.
 */
export function idsTake(json: string, path?: string): string {
  const service = serviceOf(path);
  return idsReplace(json, (id, isText) => {
    if (path !== undefined) {
      given.set(service + id, !isText);
      given.set(id, !isText);
    }
    return `"${id}"`;
  });
}

/** The other way: gives the exchange its ids as it gave them, with all of their digits. */
export function idsReturn(json: string, path?: string): string {
  const service = serviceOf(path);
  return idsReplace(json, (id, isText) =>
    isText && !(given.get(service + id) ?? given.get(id)) ? `"${id}"` : id,
  );
}
