import { AmlChecks } from '../../../exchange/features/aml';
import type { Stops } from '../Stop';

export const stops: Stops = {
  AmlCheckDetails: {
    params: ({ account, exchange }) => ({
      id: exchange.product(AmlChecks).records.of(account).at(-1)!.id,
    }),
  },
};
