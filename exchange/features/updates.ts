import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';

const BASE = '/v0.1/public/codepush';

/** The update server: which scripts are newest, and the packages themselves. */
export function updatesRoutes({ get, post }: Routes, { updates }: Exchange) {
  get(`${BASE}/update_check`, ({ query, request }) => {
    if (!query.deployment_key || !query.app_version) {
      fail(400, 'A deployment key and an app version are required');
    }
    const { latest } = updates;
    if (!latest) return { update_info: { is_available: false } };
    const isForThisApp = latest.appVersion === query.app_version;
    return {
      update_info: {
        is_available: isForThisApp && !latest.isDisabled && latest.hash !== query.package_hash,
        is_disabled: latest.isDisabled,
        is_mandatory: latest.isMandatory,
        label: latest.label,
        description: latest.description,
        package_hash: latest.hash,
        package_size: latest.content.length,
        target_binary_range: latest.appVersion,
        update_app_version: !isForThisApp,
        download_url: `${siteOf(request).origin}/updates/${latest.hash}.zip`,
      },
    };
  });

  get('/updates/:file', ({ params, reply }) => {
    const { latest } = updates;
    if (!latest || params.file !== `${latest.hash}.zip`) return fail(404, 'No such package');
    return reply.type('application/zip').send(Buffer.from(latest.content));
  });

  post(`${BASE}/report_status/download`, () => ({}));
  post(`${BASE}/report_status/deploy`, () => ({}));
}
