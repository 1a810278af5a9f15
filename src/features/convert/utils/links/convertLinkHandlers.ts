/*
 * Turns web addresses for converting and buying into parameters of the one `convert` route. Each
 * handler returns undefined for a path that isn't its own, and the `type` it sets decides how
 * `useConvertPairRules` treats the rest.
 */
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegmentValue } from '#/shared/navigation/links/linkingPath';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { ConvertFlow } from '../../core/ConvertFlow';
import { ConvertTopUpSource } from '../../core/ConvertTopUpSource';

/** How the web site names the side that the amount is on. */
const SIDES = new Map<string | null, ConvertDirection>([
  ['give', ConvertDirection.From],
  ['receive', ConvertDirection.To],
]);

/**
 * Compares with the enum's values, not its keys. Null or unknown text becomes undefined, so free
 * text from a link never reaches the route as a flow or source.
 */
function known<T extends string>(values: Record<string, T>, text: string | null): T | undefined {
  return Object.values(values).find((value) => value === text);
}

export const linkingConvertHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!pathname.startsWith('/convert')) return undefined;
  // An amount fills the form only along with a side, so a link with an amount but no `give` or
  // `receive` direction brings just its pair.
  return linkingRoute('convert', {
    amount: searchParams.get('amount'),
    flow: known(ConvertFlow, searchParams.get('flow')),
    from: linkingSegmentValue(pathname, 2),
    side: SIDES.get(searchParams.get('direction')),
    source: known(ConvertTopUpSource, searchParams.get('source')),
    to: linkingSegmentValue(pathname, 3),
    type: ConvertType.Convert,
  });
};

export const linkingCryptoBuyHandler: LinkingWebHandler = (pathname, { searchParams }) => {
  if (!pathname.startsWith('/crypto/buy')) return undefined;
  // The segments run the other way round from a convert link: the bought currency comes first,
  // then the one paid with. Any `mode` but `crypto`, or none, puts the amount on the paying side.
  return linkingRoute('convert', {
    amount: searchParams.get('amount'),
    from: linkingSegmentValue(pathname, 4),
    side: searchParams.get('mode') === 'crypto' ? ConvertDirection.To : ConvertDirection.From,
    to: linkingSegmentValue(pathname, 3),
    type: ConvertType.Buy,
  });
};
