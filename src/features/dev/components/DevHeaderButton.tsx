import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { lazyPart } from '#/shared/other/core/lazyPart';

/** Leads from a header to the developer screens. A release has none. */
export const DevHeaderButton = buildIsDevelopment()
  ? lazyPart(() => import('./DevServerSelectButton').then((module) => module.DevServerSelectButton))
  : () => null;
