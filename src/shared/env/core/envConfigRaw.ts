/*
 * Chooses the release or development configuration once, when the module loads, and returns that
 * same object from every call after comparing its layout version with the expected one.
 */
import { pageOrigin } from '#/platform/pageOrigin';
import { BUILD_KIND } from './buildInfo';
import { ENV_CONFIG_VERSION, type EnvConfig } from './EnvConfig';
import { envConfigMultiple } from './envConfigMultiple';
import { envConfigSingle } from './envConfigSingle';

const config: EnvConfig =
  BUILD_KIND === 'release' ? envConfigSingle(pageOrigin()) : envConfigMultiple(pageOrigin());

/** The configuration that this build carries. */
export function envConfig(): EnvConfig {
  if (config.version !== ENV_CONFIG_VERSION) throw new Error('envConfig mismatch');
  return config;
}
