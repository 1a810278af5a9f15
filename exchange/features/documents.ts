import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';

/** The site's documents that users consent to, by the pattern of their paths. */
export class Documents {
  readonly byPath = new Map<RegExp, { readonly version: number }>();
}

export function documentsRoutes({ get }: Routes, { product }: Exchange) {
  get('/internal/content/version', ({ query: { collection, path = '' } }) => {
    const found = [...product(Documents).byPath].find(([pattern]) => pattern.test(path));
    if (!found || !path.startsWith(`/${collection}/`)) return fail(404, 'No such document');
    return { version: String(found[1].version) };
  });
}
