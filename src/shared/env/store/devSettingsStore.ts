/*
 * Holds the choices that developers and testers make, together with the setters that change them,
 * in one store that is saved under a fixed name. When the configuration isn't of the single kind,
 * the region, server and Apple Pay merchant in force are read from here at each call, so a change
 * shows at the next read. The first server comes from the build's default, worked out while this
 * module loads. Saved data leaves out the actions, which are functions and are made anew at each
 * start.
 */
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import type { EnvServer } from '#/shared/env/core/EnvServer';
import { envServerDefault } from '#/shared/env/core/envServerDefault';
import { storeBuild } from '#/shared/other/core/store/storeCreate';
import { zustandStorage } from '#/shared/other/utils/storage/storage';

type DevSettings = {
  accessibilityHighlight: boolean;
  /**
   * Undefined leaves the choice to the configuration, which then gives the first merchant of its
   * list.
   */
  applePayMerchantOverride?: string;
  codePushDeploymentKey?: string;
  cryptoCardDefaultProvider: CryptoCardAccountProvider;
  /**
   * Like the other optional fields, this has no entry in the initial state and stays undefined
   * until it is set.
   */
  ignoreMaintenance?: boolean;
  localizationCdn: boolean;
  /** Off: every text shows its key. */
  localizationEnabled: boolean;
  /** The logger empties its file when this turns true. */
  logsEnabled: boolean;
  networkToast: boolean;
  /**
   * An id that the configuration doesn't know does no harm to readers: envRegion falls back to the
   * first configured region.
   */
  selectedRegion: EnvRegionId;
  /** Both change together. */
  serverOverride: EnvServer;
  /**
   * A label only for the record beside it: envServer takes the addresses from serverOverride and
   * never looks a server up by this name.
   */
  serverOverrideName: string;
  socketToast: boolean;
};

type DevSettingsActions = {
  setAccessibilityHighlight: (value: boolean) => void;
  setApplePayMerchantOverride: (merchant: string | undefined) => void;
  setCodePushDeploymentKey: (key: string | undefined) => void;
  setCryptoCardDefaultProvider: (provider: CryptoCardAccountProvider) => void;
  setIgnoreMaintenance: (value: boolean | undefined) => void;
  setLocalizationCdn: (value: boolean) => void;
  setLocalizationEnabled: (value: boolean) => void;
  setLogsEnabled: (value: boolean) => void;
  setNetworkToast: (value: boolean) => void;
  setRegion: (regionId: EnvRegionId) => void;
  /**
   * Takes a whole record, which replaces the last one instead of being merged into it. Fields it
   * lacks are filled from the build's default when envServer reads it.
   */
  setServer: (name: string, server: EnvServer) => void;
  setSocketToast: (value: boolean) => void;
};

type DevSettingsState = DevSettings & { actions: DevSettingsActions };

/** What developers and testers choose; every build carries it, with its defaults in a release. */
export const devSettingsStore = storeBuild<DevSettingsState>(
  (set) => ({
    accessibilityHighlight: false,
    cryptoCardDefaultProvider: 'brenholt',
    localizationCdn: true,
    localizationEnabled: true,
    logsEnabled: false,
    networkToast: false,
    selectedRegion: EnvRegionId.Global,
    serverOverride: envServerDefault(),
    serverOverrideName: 'prod-global',
    socketToast: false,
    actions: {
      setAccessibilityHighlight: (accessibilityHighlight) => set({ accessibilityHighlight }),
      setApplePayMerchantOverride: (applePayMerchantOverride) => set({ applePayMerchantOverride }),
      setCodePushDeploymentKey: (codePushDeploymentKey) => set({ codePushDeploymentKey }),
      setCryptoCardDefaultProvider: (cryptoCardDefaultProvider) =>
        set({ cryptoCardDefaultProvider }),
      setIgnoreMaintenance: (ignoreMaintenance) => set({ ignoreMaintenance }),
      setLocalizationCdn: (localizationCdn) => set({ localizationCdn }),
      setLocalizationEnabled: (localizationEnabled) => set({ localizationEnabled }),
      setLogsEnabled: (logsEnabled) => set({ logsEnabled }),
      setNetworkToast: (networkToast) => set({ networkToast }),
      setRegion: (selectedRegion) => set({ selectedRegion }),
      // One call to set for both fields, so no subscriber sees the new name with the old
      // addresses.
      setServer: (serverOverrideName, serverOverride) =>
        set({ serverOverrideName, serverOverride }),
      setSocketToast: (socketToast) => set({ socketToast }),
    },
  }),
  { name: 'store.devSettings', version: 3, partialize: ({ actions, ...saved }) => saved },
  zustandStorage,
);

/**
 * Reads the store directly, without a hook, so it also works outside components.
 */
export function devSettingsStoreActions(): DevSettingsActions {
  return devSettingsStore.getState().actions;
}
