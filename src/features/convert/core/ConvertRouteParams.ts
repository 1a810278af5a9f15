import type { BuyCryptoMethod } from '#/features/buyCrypto/core/buyCryptoSettings';
import type { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import type { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import type { ConvertFlow } from './ConvertFlow';
import type { ConvertTopUpSource } from './ConvertTopUpSource';

/** The page named by `type` takes `from`, `to`, `amount` and `side` once; `flow` and `source` stay. */
export type ConvertRouteParams = {
  type?: ConvertType;
  from?: string;
  to?: string;
  /** In the currency of `side`. */
  amount?: string;
  side?: ConvertDirection;
  flow?: ConvertFlow;
  source?: ConvertTopUpSource;
  /** For the buy page: the token of the card to pay with, or another method. */
  buyCryptoCard?: string;
  buyCryptoMethod?: BuyCryptoMethod;
};
