import type { AppUpdate } from '#/shared/env/core/AppUpdate';

/** Keeps earlier users who never chose a presentation mode in the pro one. */
export function liteNotifyAppUpdate(_update: AppUpdate): void {}
