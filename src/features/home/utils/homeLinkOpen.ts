import { eventBusEmit } from '#/shared/eventbus/eventBus';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { linkingHandlersInstalled } from '#/shared/navigation/links/linkingHandlers';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';

async function linkFollow(link: string): Promise<void> {
  await linkingHandlersInstalled;
  if (linkingExternalCompat(link) === undefined) linkingOpenExternalUrl(link);
  else eventBusEmit('deeplink', [link]);
}

/** Opens what a banner leads to: the app's own links here, others in the browser. */
export function homeLinkOpen(navigation: StackNavigation, link: string): void {
  if (link === 'register') navigation.navigate('Register');
  else if (link === 'login') navigation.navigate('Login');
  else void linkFollow(link);
}
