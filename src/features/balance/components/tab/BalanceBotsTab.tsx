/*
 * Lists the user's bots with their value, one status group at a time, under the total of the bots
 * view. The status goes into the query, so another tab asks for another list, while the search
 * text filters the loaded bots on the phone. Rows, error and empty state are handed to the shared
 * list, which picks one of them. An extra row for the Cognara portfolio stands above the funded
 * bots and has its own query.
 */
import Sparkles from 'lucide-react-native/icons/sparkles';
import { useState } from 'react';
import { BotStatusGroup, botListQuery } from '#/features/bots/core/api/botList';
import type { BotListItem } from '#/features/bots/core/bot';
import { botMoneyFormat } from '#/features/bots/utils/botFormat';
import { botTypeIcon } from '#/features/bots/utils/botTypeIcon';
import { cognaraPortfolioQuery } from '#/features/cognara/core/api/cognaraStrategies';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  IconFramed,
  ResultError,
  ResultSimple,
  Row,
  SPACE,
  TabFilter,
  TabSimple,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { BalanceViewType } from '../../core/balanceView';
import {
  BalanceCreateBotAction,
  BalanceHistoryAction,
  balanceCreateBotPress,
} from '../actions/viewActions';
import { BalanceList, BalanceTotalSection, FiltersSection } from './BalanceList';

const PAGE_SIZE = 50;

/**
 * Used for both the title of a row and the search, so what the user reads is what the search
 * matches.
 */
const pairName = ({ market }: BotListItem) => formatMarket(market);

function BalanceBotsCell({ bot, value }: { bot: BotListItem; value: string | null }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  // The type is needed three times: for the icon, for the subtitle and, next to the id, as a
  // parameter of the details screen.
  const { id, moneyTicker, type } = bot;
  return (
    <Row
      onPress={() => navigation.navigate('BotDetails', { id, type })}
      style={{ paddingHorizontal: SPACE.m }}
      testID={`BalanceBotsCell-${id}`}
    >
      <IconFramed Icon={botTypeIcon(type)} size={20} />
      <Row.TextBlock subTitle={t(`bots.modal.create.${type}.title`)} title={pairName(bot)} />
      <Row.Content>
        <Row.Label>{maybeHide(botMoneyFormat(value, moneyTicker))}</Row.Label>
      </Row.Content>
    </Row>
  );
}

/** What Cognara's strategies hold is part of the sum above, though they aren't bots of the list. */
function BalanceCognaraRow() {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  // Also gates the query below, so no portfolio is asked for while the feature is hidden.
  const isOffered = featureIsVisible(featureGetCognara(useAppFeatures()));
  const portfolio = useQuery(cognaraPortfolioQuery(), { enabled: isOffered }).data;
  // The portfolio is undefined while it loads, after a failure and when the query is disabled. The
  // empty object keeps the destructuring from throwing then, and the stable currency stands in for
  // an asset that isn't given.
  const { asset = CURRENCY_STABLE, totalAmount } = portfolio ?? {};
  // Without a balance there is no row at all: loading and failure of this query are not shown, and
  // the bots below don't wait for it.
  if (!hasBalance(totalAmount)) return null;
  return (
    <Row
      onPress={() => navigation.navigate('Cognara', { tab: CognaraTab.Active })}
      // As far from the bots as they are from each other.
      style={{ marginVertical: -SPACE.s }}
      testID="BalanceCognara"
    >
      <IconFramed Icon={Sparkles} size={20} />
      <Row.TextBlock subTitle={t('balance.bots.cognara')} title={t('home.product.cognara')} />
      <Row.Content>
        <Row.Label>{maybeHide(botMoneyFormat(totalAmount, asset))}</Row.Label>
      </Row.Content>
    </Row>
  );
}

/**
 * The press handler is wrapped so that the press event doesn't reach onRetry as an argument; the
 * tab passes a refetch function, which would take it for its options.
 */
function BalanceBotsError({ onRetry }: { onRetry: () => unknown }) {
  return (
    <ResultSimple Result={ResultError} title={t('balance.bots.error.title')}>
      <ButtonSimple
        onPress={() => onRetry()}
        testID="BalanceBotsErrorRetry"
        text={t('balance.bots.error.retry')}
      />
    </ResultSimple>
  );
}

function BalanceBotsEmpty() {
  return (
    <ResultSimple text={t('balance.bots.empty.description')} title={t('balance.bots.empty.title')}>
      <ButtonSimple
        onPress={balanceCreateBotPress}
        testID="BalanceBotsEmptyCreateBot"
        text={t('balance.bots.empty.createBot')}
      />
    </ResultSimple>
  );
}

export function BalanceBotsTab() {
  const [search, setSearch] = useState('');
  // Starts with the funded bots. The same value selects the tab, feeds the query and decides
  // whether the Cognara row may appear.
  const [status, setStatus] = useState<BotStatusGroup>(BotStatusGroup.Funded);
  const bots = useQueryInfinite(botListQuery({ limit: PAGE_SIZE, status }));
  // Stays undefined until the first page is there, which the list shows as loading or failed; an
  // empty array means that nothing was found. The search is trimmed and upper-cased before it is
  // compared, so "btc " finds the pair names that contain "BTC". It looks through the pages loaded
  // so far.
  const rows = (bots.data && pagesFlat(bots.data))
    ?.filter((bot) => pairName(bot).includes(search.trim().toUpperCase()))
    .map((bot) => ({ bot, value: bot.value?.amount ?? null }));
  // Reaching the end loads the next page if there is one; with cancelRefetch off, a request
  // already under way is left to finish instead of being restarted. The Cognara row needs both the
  // funded tab and a blank search, because it isn't in the rows and so would not be filtered by
  // either.
  return (
    <BalanceList
      empty={<BalanceBotsEmpty />}
      failure={bots.isError && <BalanceBotsError onRetry={bots.refetch} />}
      keyExtractor={({ bot }) => bot.id}
      onEndReached={() => bots.hasNextPage && bots.fetchNextPage({ cancelRefetch: false })}
      renderItem={({ item }) => <BalanceBotsCell {...item} />}
      rows={rows}
      search={search}
    >
      <BalanceTotalSection type={BalanceViewType.Bots}>
        <BalanceCreateBotAction />
        <BalanceHistoryAction type={BalanceViewType.Bots} />
      </BalanceTotalSection>
      <FiltersSection onSearchChange={setSearch} search={search} />
      <TabFilter.Container onValueChange={setStatus} selectedValue={status}>
        <TabSimple
          Tab={TabFilter}
          title={t('balance.bots.running')}
          value={BotStatusGroup.Funded}
        />
        <TabSimple
          Tab={TabFilter}
          title={t('balance.bots.stopped')}
          value={BotStatusGroup.Stopped}
        />
      </TabFilter.Container>
      {status === BotStatusGroup.Funded && !search.trim() && <BalanceCognaraRow />}
    </BalanceList>
  );
}
