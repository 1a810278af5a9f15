// The programme's screens that are one list each.
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { PageFooter, pageNextAsk, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { KxtListScreen } from '../components/KxtListScreen';
import { BurningItem } from '../components/landing/burnings';
import { HoldingItem, OwningItem } from '../components/levels/levelCards';
import {
  KxtUnholdRequestListItem,
  tokenUnholdQueueOnDeleteClick,
} from '../components/unhold/unholdRequests';
import { type KxtUnholdRequest, kxtUnholdRequestsQuery } from '../core/api/kxtHolding';
import {
  type KxtBurnTransaction,
  type KxtHoldingLevel,
  type KxtOwningLevel,
  kxtBenefitsQuery,
  kxtBurnTransactionsQuery,
} from '../core/api/kxtToken';

/** In heights of the list: so far ahead that the whole queue is loaded at once. */
const QUEUE_END_THRESHOLD = 280;

/**
 * Kept at module level, as are the other row renderers here, so the list gets the same function on
 * each render and sees no changed prop when the screen renders again.
 */
function tokenBurningsRenderItem({ item }: { item: KxtBurnTransaction }) {
  return <BurningItem data={item} />;
}

/** The latest burnings: the first page alone. */
export function TokenBurningsScreen() {
  // The query is a paged one, and pagesFlat joins its pages into the single array that the list
  // takes. No end handler and no footer are passed, unlike in the unhold queue, so scrolling asks
  // for nothing more.
  return (
    <KxtListScreen
      emptyTitle={t('screen.token.burning.empty')}
      failedTitle={t('screen.token.burning.failed')}
      keyExtractor={({ id }) => id}
      query={useQueryInfinite(kxtBurnTransactionsQuery(), { select: pagesFlat })}
      renderItem={tokenBurningsRenderItem}
    />
  );
}

function tokenOwningBenefitsRenderItem({ item }: { item: KxtOwningLevel }) {
  return <OwningItem data={item} />;
}

/**
 * Shares kxtBenefitsQuery with the holding screen; each screen selects its own half of the same
 * answer. The level doubles as the row key, turned into a string, so it has to be unique within
 * the list.
 */
export function TokenOwningBenefitsScreen() {
  return (
    <KxtListScreen
      emptyTitle={t('kxt.boost.levels.empty')}
      failedTitle={t('kxt.boost.levels.failed')}
      keyExtractor={({ level }) => String(level)}
      query={useQuery(kxtBenefitsQuery(), { select: ({ owning }) => owning })}
      renderItem={tokenOwningBenefitsRenderItem}
    />
  );
}

function tokenHoldingBenefitsRenderItem({ item }: { item: KxtHoldingLevel }) {
  return <HoldingItem data={item} />;
}

/**
 * The counterpart of the owning screen: the same query and the same texts, but the holding half of
 * the answer and another card.
 */
export function TokenHoldingBenefitsScreen() {
  return (
    <KxtListScreen
      emptyTitle={t('kxt.boost.levels.empty')}
      failedTitle={t('kxt.boost.levels.failed')}
      keyExtractor={({ level }) => String(level)}
      query={useQuery(kxtBenefitsQuery(), { select: ({ holding }) => holding })}
      renderItem={tokenHoldingBenefitsRenderItem}
    />
  );
}

/**
 * A renderer is given the item and not the length of the list, so isLast is a constant: the row is
 * drawn alike wherever it stands.
 */
function tokenUnholdQueueRenderItem({ item }: { item: KxtUnholdRequest }) {
  return (
    <KxtUnholdRequestListItem
      isLast={false}
      onDeletePress={tokenUnholdQueueOnDeleteClick}
      unholdRequest={item}
    />
  );
}

export function TokenUnholdQueueScreen() {
  const isLoggedIn = useIsLoggedIn();
  // One query object serves the list, the footer and the request for the next page, so all three
  // agree on what is loaded.
  const queue = useQueryInfinite(kxtUnholdRequestsQuery(), { select: pagesFlat });

  // Comes after both hooks, because React needs the same hooks in the same order on each render,
  // whether the user is logged in or not.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // With a list 700 points high, the end counts as reached within 280 × 700 = 196,000 points, so
  // the next page is asked for long before the user scrolls near it.
  return (
    <KxtListScreen
      emptyTitle={t('kxt.unhold.queue.empty')}
      failedTitle={t('kxt.unhold.queue.failed')}
      ItemSeparatorComponent={null}
      keyExtractor={({ id }) => id}
      ListFooterComponent={<PageFooter list={queue} />}
      onEndReached={() => pageNextAsk(queue)}
      onEndReachedThreshold={QUEUE_END_THRESHOLD}
      query={queue}
      renderItem={tokenUnholdQueueRenderItem}
    />
  );
}
