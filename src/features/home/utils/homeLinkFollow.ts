/*
 * Waits for the link handlers to be installed, then routes by the answer of
 * `linkingExternalCompat`: undefined goes to the external opener, everything else to the event bus
 * as `deeplink`.
 */
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { linkingHandlersInstalled } from '#/shared/navigation/links/linkingHandlers';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';

/** The app's own links open here, others in the browser. */
export async function homeLinkFollow(link: string): Promise<void> {
  await linkingHandlersInstalled;
  if (linkingExternalCompat(link) === undefined) linkingOpenExternalUrl(link);
  else eventBusEmit('deeplink', [link]);
}
