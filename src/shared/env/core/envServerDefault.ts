import { pageOrigin } from '#/platform/pageOrigin';
import { BUILD_KIND } from './buildInfo';
import { EnvFirebaseProject, type EnvServer } from './EnvServer';
import { envServerMake } from './envServerMake';

/** A setting of the build that is a JSON record. */
export function settingParse<T>(text: string | undefined): T | undefined {
  return text ? (JSON.parse(text) as T) : undefined;
}

/** The server of a release: `envConfigSingle` tells of its settings. */
export function envServerRelease(origin: string): EnvServer {
  return {
    ...envServerMake(origin),
    discovery: null,
    firebase: EnvFirebaseProject.Prod,
    ...settingParse<Partial<EnvServer>>(process.env.EXPO_PUBLIC_SERVER),
  };
}

/** The server that this build is for; the developer settings start from it. */
export function envServerDefault(): EnvServer {
  return BUILD_KIND === 'release'
    ? envServerRelease(process.env.EXPO_PUBLIC_ORIGIN || pageOrigin())
    : envServerMake(pageOrigin());
}
