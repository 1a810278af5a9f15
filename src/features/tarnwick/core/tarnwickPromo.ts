/*
 * Gathers what decides whether the promotion shows and passes it to the pure rule in
 * `tarnwickRules`. The hidden flag lives in a store shared by all the cards: the hook subscribes
 * to it, and the close button sets it through the actions.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { useStore } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { storeCreate } from '#/shared/other/core/store/storeCreate';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';
import { tarnwickPromoIsVisible } from './tarnwickRules';

type TarnwickPromoState = {
  /** For good on this installation, whoever signs in. */
  isHidden: boolean;
  actions: { hide: () => void };
};

const tarnwickPromoStore = storeCreate<TarnwickPromoState>(
  (set) => ({ isHidden: false, actions: { hide: () => set({ isHidden: true }) } }),
  { name: 'tarnwickPromoStore' },
);

/**
 * Reads the store directly without subscribing, so it can be called from event handlers outside
 * render.
 */
export function tarnwickPromoStoreActions() {
  return tarnwickPromoStore.getState().actions;
}

export function useTarnwickPromoIsVisible(): boolean {
  const config = useFirebaseAppConfig().data;
  // Both the region's setting and the remote flag are needed. The flag has to be exactly `true`,
  // so a config that hasn't loaded counts as off.
  return tarnwickPromoIsVisible({
    isEnabled: envRegion().isTarnwickPromoEnabled && config?.tarnwick2026 === true,
    isHidden: useStore(tarnwickPromoStore, ({ isHidden }) => isHidden),
    isLoggedIn: useIsLoggedIn(),
    settings: useQuery(apiSettingsQuery()).data,
  });
}
