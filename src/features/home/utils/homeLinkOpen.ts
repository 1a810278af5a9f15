import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';

/** Opens what a banner leads to. Most name the forms for guests, so the rest comes when asked for. */
export function homeLinkOpen(navigation: StackNavigation, link: string): void {
  if (link === 'register') navigation.navigate('Register');
  else if (link === 'login') navigation.navigate('Login');
  else void loadUntilThere(() => import('./homeLinkFollow')).then((m) => m.homeLinkFollow(link));
}
