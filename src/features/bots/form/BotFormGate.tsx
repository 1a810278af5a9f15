/*
 * Holds a bot's form back until the bot has been fetched again, and shows a login, loading,
 * not-found or failure screen in its place. BotFormGate settles the login and the bot;
 * BotChangeGate nests Running inside it, which adds the demand that the bot still runs and loads
 * its market's metadata. The forms come in as render functions, so none of them is built before
 * its values are there.
 */
import { type ReactNode, useState } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type BotDetails, botIsRunning } from '../core/bot';

type Props<Bot, Given extends unknown[]> = {
  children: (bot: Bot, ...given: Given) => ReactNode;
  query: QueryConfig<Bot>;
};

/** Loads the bot that a form starts from: anew, since an edit sends all of its settings back. */
export function BotFormGate<Bot extends BotDetails>({ children, query }: Props<Bot, []>) {
  const isLoggedIn = useIsLoggedIn();
  const { data, dataUpdatedAt, error, isFetching, refetch } = useQuery(query, {
    refetchOnMount: 'always',
  });
  // Keeps the timestamp that the cache had at the first render, 0 when it held nothing. With a
  // copy from 1000, data stamped 1000 stays behind the loading screen, and a refetch that lands at
  // 1500 opens the form.
  const [cachedAt] = useState(dataUpdatedAt);
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Stands before the fetch and error checks, so that a later refetch, or its failure, doesn't
  // replace a form that is already being filled in.
  if (data && dataUpdatedAt !== cachedAt) return children(data);
  if (isFetching || !error) return <ScreenStateLoading />;
  if (apiErrorIsNotFound(error)) {
    return <ScreenStateNotFound title={t('bots.edit.state.notFound')} />;
  }
  return <ScreenStateFailed onRetry={refetch} title={t('bots.edit.state.failed')} />;
}

function Running<Bot extends BotDetails>(
  props: { bot: Bot } & Pick<Props<Bot, [MarketMeta]>, 'children'>,
) {
  const { bot, children } = props;
  const { data: market, isPending, refetch } = useMarketMeta(bot.market);
  // Comes after the hook, which React needs on every render, and before the market checks, so that
  // a stopped bot is reported without waiting for its market.
  if (!botIsRunning(bot)) {
    return <ScreenStateNotFound title={t('bots.edit.state.notRunning')} />;
  }
  if (market) return children(bot, market);
  if (isPending) return <ScreenStateLoading />;
  return <ScreenStateFailed onRetry={refetch} title={t('bots.edit.state.failed')} />;
}

/** For the forms that change a bot: it must still run. */
export function BotChangeGate<Bot extends BotDetails>(props: Props<Bot, [MarketMeta]>) {
  return (
    <BotFormGate query={props.query}>
      {(bot) => <Running bot={bot}>{props.children}</Running>}
    </BotFormGate>
  );
}
