import type { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { ConvertFlow } from './core/ConvertFlow';
import type { ConvertTopUpSource } from './core/ConvertTopUpSource';
import type { ConvertType } from './core/ConvertType';

export type ConvertParams = {
  amount?: string;
  flow?: ConvertFlow;
  from?: string;
  side?: ConvertDirection;
  source?: ConvertTopUpSource;
  to?: string;
  type?: ConvertType;
};

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Convert: ConvertParams | undefined;
  }
  interface TabRoutes {
    Convert: ConvertParams | undefined;
  }
}

export const convertGroup: NavigationGroup = () => null;
