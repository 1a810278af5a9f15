// A top-up that converts in a sheet, so that the form which needs the money stays beneath it.
import { ConvertFlow } from '#/features/convert/core/ConvertFlow';
import type { ConvertRouteParams } from '#/features/convert/core/ConvertRouteParams';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { type TopUpMethodPayload, topUpMethodModalPresent } from '../components/TopUpMethodModal';
import { topUpPickMoneyAsset } from '../core/topUpPickMoneyAsset';

/**
 * Loads the convert sheet's code through a dynamic import, not together with this module.
 */
const ConvertModal = modalLazy(() =>
  import('#/features/convert/components/ConvertModal').then((m) => m.ConvertModal),
);

/**
 * `flow` and `source` are left out of the convert parameters because they are filled in below; the
 * source comes from the payload, so both sheets agree on it.
 */
type TopUpWithConvert = Omit<TopUpMethodPayload, 'onConvert'> & {
  convertParams: Omit<ConvertRouteParams, 'flow' | 'source'>;
};

/**
 * Presents the method sheet with converting redirected to a second sheet. The promise is the
 * method sheet's own, so it doesn't wait for the conversion.
 */
export function topUpMethodModalWithConvertPresent(options: TopUpWithConvert): Promise<void> {
  const { convertParams, ...payload } = options;
  const convertPresent = async () => {
    await modalPresent(ConvertModal, {
      ...convertParams,
      flow: ConvertFlow.TopUp,
      // Going back presents the method sheet anew with the same options, so the user can move
      // between the two any number of times.
      onBack: () => void topUpMethodModalWithConvertPresent(options),
      source: payload.source,
    });
  };
  // The method modal recognises this function by identity and then keeps the sheets beneath open,
  // so it has to be passed on as it is.
  return topUpMethodModalPresent({ ...payload, onConvert: convertPresent });
}

export function useTopUpMethodModal(
  ticker: string | undefined,
  { entryPoint, source }: Pick<TopUpMethodPayload, 'entryPoint' | 'source'>,
) {
  // Balances and rates are read while the form is mounted, so the holding can be picked at the
  // moment of the press without waiting.
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  const { data: rates } = useQuery(currencyRatesQuery());
  const openTopUpMethodModal = () => {
    // Without a ticker there is nothing to top up, so the press does nothing.
    if (!ticker) return;
    // Suggests the most valuable holding to convert from; if the balances haven't loaded, that is
    // the stable coin.
    const convertParams = {
      from: topUpPickMoneyAsset(spot, rates, ticker),
      side: ConvertDirection.To,
      to: ticker,
      type: ConvertType.Convert,
    };
    void topUpMethodModalWithConvertPresent({
      convertParams,
      entryPoint,
      isBorrowShown: true,
      source,
      ticker,
    });
  };
  return { openTopUpMethodModal };
}
