/*
 * Answers update checks, downloads and status reports from the `updates.files` map, keyed by file
 * name, and keeps no record of the reports.
 */
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';

const BASE = '/v0.1/public/codepush';

/** The update server: plain files, as the web server of a release has them. */
export function updatesRoutes({ get, post }: Routes, { updates }: Exchange) {
  get(`${BASE}/update_check`, ({ query }) => {
    if (!query.deployment_key || !query.app_version) {
      fail(400, 'A deployment key and an app version are required');
    }
    // An answer filed under the client's package hash goes before the one for its app version.
    // With neither, the client hears that there is no update.
    const withdrawn = updates.files[`${query.package_hash}.json`];
    const answer = withdrawn ?? updates.files[`${query.app_version}.json`];
    return answer ? JSON.parse(String(answer)) : { update_info: { is_available: false } };
  });

  get('/updates/:file', ({ params, reply }) => {
    const content = updates.files[params.file!];
    if (!content) return fail(404, 'No such package');
    return reply.type('application/zip').send(Buffer.from(content));
  });

  post(`${BASE}/report_status/download`, () => ({}));
  post(`${BASE}/report_status/deploy`, () => ({}));
}
