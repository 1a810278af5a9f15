// Exchanges send ids as numbers or as texts. Here all of digits are texts, by the names of their fields, and go
// back as they came. Others stay what they are, as does what the app has numbered itself.
/** An id that is written in digits. 0 stands for none. */
const ID = /("?)(-?[1-9]\d*)\1/g;
const IN_DIGITS = String.raw`(?:"-?[1-9]\d*"|-?[1-9]\d*)`;
const NAMES = String.raw`ids?|uuid|\w+(?:I[dD]|_id|U[uU][iI][dD])s?|check(?:Token)?|plan`;

/** A field of these names with such an id, or with a list of them. */
function fieldMake(names: string): RegExp {
  const list = String.raw`\[\s*${IN_DIGITS}(?:\s*,\s*${IN_DIGITS})*\s*\]`;
  return new RegExp(String.raw`("(?:${names})"\s*:\s*)(${IN_DIGITS}|${list})(?=\s*[,}\]])`, 'g');
}

const GIVEN = fieldMake(NAMES);
/** Between accounts, money goes from one id to the other. In answers these may be anything. */
const RETURNED = fieldMake(`${NAMES}|from|to`);

/** Whether an id came as a number, by the service that gave it, and by itself. */
const given = new Map<string, boolean>();

/** What the paths of one service begin with, such as `/v2/smart`. */
const serviceOf = (path = '') => /^(?:\/?[^/?]+){0,2}/.exec(path)![0];

function idsReplace(
  json: string,
  field: RegExp,
  write: (id: string, isText: boolean) => string,
): string {
  return json.replace(
    field,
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
  return idsReplace(json, GIVEN, (id, isText) => {
    if (path !== undefined) {
      given.set(service + id, !isText);
      given.set(id, !isText);
    }
    return `"${id}"`;
  });
}

/** The other way: what is sent to a `path`, or kept, has its ids as they came, with all of their digits. */
export function idsReturn(json: string, path?: string): string {
  const service = serviceOf(path);
  return idsReplace(json, path === undefined ? GIVEN : RETURNED, (id, isText) =>
    isText && !(given.get(service + id) ?? given.get(id)) ? `"${id}"` : id,
  );
}
