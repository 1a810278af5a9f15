import type { EnvServer } from '#/shared/env/core/EnvServer';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { envServerDefault } from '#/shared/env/core/envServerDefault';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';

/** The addresses in force. */
export function envServer(): EnvServer {
  const config = envConfig();
  if (config.kind === 'single') return config.data;
  // The defaults stand in for addresses that a record saved by an older build doesn't name.
  return { ...envServerDefault(), ...devSettingsStore.getState().serverOverride };
}
