// Where the Convert page gets its pair from, and what it says about a currency on its way out.
import { useEffect, useRef } from 'react';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  currencyDelistMetaMake,
  currencyIsEnabledForConvert,
} from '#/shared/currency/core/currencyMeta';
import { currencyDelistModalPresentIfNeeded } from '#/shared/currency/delist/currencyDelistModalPresent';
import { useFormValue } from '#/shared/designSystem';
import { envFiat } from '#/shared/env/utils/envRegion';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { convertPreferredPairQuery } from '../core/api/conversions';
import { ConvertFlow } from '../core/ConvertFlow';
import type { ConvertRouteParams } from '../core/ConvertRouteParams';
import { type ConvertFormValues, convertAmountWith } from '../core/convertDerive';
import {
  type ConvertForm,
  convertFormSetFrom,
  convertFormSetTo,
  convertFormUpdate,
} from '../core/convertForm';

/** Puts the route's parameters into the form, and gives the change that takes them off the route. */
function paramsApply(form: ConvertForm, params: ConvertRouteParams): ConvertRouteParams {
  const { amount, flow, from, side, to, type } = params;
  // A link to the Buy page names that page's currencies.
  if (type === ConvertType.Buy) return {};
  if (from) convertFormSetFrom(form, from, { skipRequest: !!to });
  if (to) convertFormSetTo(form, to);
  const hasAmount = type === ConvertType.Convert && amount && side;
  const isTopUp = flow === ConvertFlow.TopUp;
  if (hasAmount) {
    convertFormUpdate(form, { amount, editedSide: side, isEquivalent: false, side });
  } else if ((from || to) && (isTopUp || !form.state.values.amount)) {
    // What was typed stays with its currency, but it wasn't meant for a top-up.
    const start = isTopUp ? ConvertDirection.To : ConvertDirection.From;
    convertFormUpdate(form, { amount: '', editedSide: start, isEquivalent: false, side: start });
  }
  return {
    ...(hasAmount && { amount: undefined, side: undefined, type: undefined }),
    ...((from || to) && { from: undefined, to: undefined }),
  };
}

/** The pair, with each side that can't be converted replaced by one that can. */
function pairConvertible(values: ConvertFormValues, currencies: CurrencyCache): ConvertFormValues {
  const pick = (candidates: (string | undefined)[], taken: string | undefined) =>
    candidates.find((ticker) => {
      const meta = currencyCacheGetMeta(currencies, ticker);
      return meta && currencyIsEnabledForConvert(meta) && ticker !== taken;
    });
  const from = pick([values.from, envFiat(), CURRENCY_STABLE], values.to) ?? CURRENCY_STABLE;
  return { from, to: pick([values.to, CURRENCY_BTC, CURRENCY_STABLE], from) ?? CURRENCY_BTC };
}

/** A link's pair comes first, then the one that the user chose last time. */
export function useConvertPairRules(form: ConvertForm): void {
  const navigation = useNavigation();
  const { params } = useRoute<'Convert'>();
  const isLoggedIn = useIsLoggedIn();
  const preferred = useQuery(convertPreferredPairQuery()).data?.convert;
  const currencies = useQuery(currencyListQuery()).data;
  const applied = useRef<ConvertRouteParams>(undefined);

  useEffect(() => {
    if (params && params !== applied.current) {
      applied.current = params;
      const cleared = paramsApply(form, params);
      if (Object.keys(cleared).length > 0) navigation.setParams(cleared);
    }
    const { values } = form.state;
    if (!isLoggedIn) {
      if (currencies) {
        const pair = pairConvertible(values, currencies);
        convertFormUpdate(form, { ...pair, ...convertAmountWith(values, pair) });
      }
    } else if (preferred && !values.userSelected) {
      convertFormUpdate(form, { from: preferred.from, to: preferred.to });
    }
  }, [currencies, form, isLoggedIn, navigation, params, preferred]);
}

/** Warns once for each choice of a currency that is being delisted. */
export function useConvertDelistWarning(form: ConvertForm): void {
  const { from, to } = useFormValue(form, ({ values }) => ({ from: values.from, to: values.to }));
  const currencies = useQuery(currencyListQuery()).data;
  const warned = useRef<string>(undefined);

  useEffect(() => {
    const delistingOf = (ticker = '') =>
      currencyDelistMetaMake(ticker, currencyCacheGetMeta(currencies, ticker));
    const current = delistingOf(from) ?? delistingOf(to);
    if (current && current.ticker !== warned.current) {
      void currencyDelistModalPresentIfNeeded(current);
    }
    warned.current = current?.ticker;
  }, [currencies, from, to]);
}
