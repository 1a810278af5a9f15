import { pageOrigin } from '#/platform/pageOrigin';
import { BUILD_KIND } from './buildInfo';
import { ENV_CONFIG_VERSION, type EnvConfig } from './EnvConfig';
import type { EnvServer } from './EnvServer';
import { envConfigMultiple } from './envConfigMultiple';
import { envConfigSingle } from './envConfigSingle';
import { envServerMake } from './envServerMake';

const config: EnvConfig =
  BUILD_KIND === 'release' ? envConfigSingle(pageOrigin()) : envConfigMultiple(pageOrigin());

/** The configuration that this build carries. */
export function envConfig(): EnvConfig {
  if (config.version !== ENV_CONFIG_VERSION) throw new Error('envConfig mismatch');
  return config;
}

/** The server that the developer settings start from. */
export function envServerDefault(): EnvServer {
  const current = envConfig();
  return current.kind === 'single' ? current.data : envServerMake(pageOrigin());
}
