/*
 * Maps e2e/session and its cookies parameter to a screen, in development builds only.
 */
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const devLinks: LinkPaths = buildIsDevelopment()
  ? { E2eSession: { path: 'e2e/session', query: ['cookies'] } }
  : {};
