/*
 * Serves the `deals` stream: one push for each wanted market at the start, then one for each later
 * batch in them. Names that match no market are ignored.
 */
import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';
import type { Topics } from '../server/topics';

export function marketsRoutes(_routes: Routes, { markets }: Exchange, { stream }: Topics) {
  stream('deals', ({ params, push }) => {
    const wanted = markets.list.filter(({ name }) => params.includes(name));
    for (const market of wanted) {
      push([market.name, markets.latest(market)]);
    }
    return markets.dealt.listen(({ market, deals }) => {
      if (wanted.includes(market)) {
        push([market.name, deals]);
      }
    });
  });
}
