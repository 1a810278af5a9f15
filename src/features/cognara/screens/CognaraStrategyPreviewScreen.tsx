/*
 * Previews the launch of a card that the assistant offered in a session. The session's messages
 * are read again, the one holding the pressed card is found, and its other cards become pages to
 * swipe through. The swiped-to card, not the pressed one, is then what the launch preview works
 * on.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { textScale } from '#/platform/textScale';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { Screen } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { CognaraChatCard, useCognaraCardMeta } from '../components/CognaraChatCard';
import { CognaraBones } from '../components/CognaraPanel';
import {
  CognaraNotFound,
  CognaraScreenWaiting,
  useCognaraErrorState,
} from '../components/cognaraStates';
import {
  CognaraLaunchPreview,
  useCognaraLaunchTerms,
} from '../components/launch/CognaraLaunchPreview';
import type { CognaraCard } from '../core/api/cognaraCards';
import { cognaraMessagesQuery } from '../core/api/cognaraMessages';
import { cognaraCardIsGroup } from '../core/cognaraLaunch';

/** A card and the dots below it. */
const PAGER_HEIGHT = 138 * textScale();

const CognaraStrategyPreviewPager = lazyPart(
  () =>
    import('../components/launch/CognaraStrategyPreviewPager').then(
      (m) => m.CognaraStrategyPreviewPager,
    ),
  () => <CognaraBones count={1} height={124} />,
);

/** The cards that a session has offered, by message. */
function useCognaraSessionCards(sessionId: string) {
  const thread = useQueryInfinite(cognaraMessagesQuery({ sessionId }));
  // Keeps one list per message, empty where a message has no cards, so that cards of different
  // answers never mix. Group cards are taken out here and cannot be previewed. The result is
  // undefined until the first page has loaded.
  const cardsByMessage = thread.data?.pages.flatMap(({ data }) =>
    data.map(({ cards }) => (cards ?? []).filter((card) => !cognaraCardIsGroup(card))),
  );
  return { cardsByMessage, thread };
}

/** The cards of one of the assistant's answers, beginning with the one that was pressed. */
export function CognaraStrategyPreviewScreen() {
  const { name, params } = useRoute<'CognaraStrategyPreview'>();
  const { cardId, sessionId } = params;
  const { config, settings } = useCognaraLaunchTerms();
  const { cardsByMessage, thread } = useCognaraSessionCards(sessionId);
  const errorState = useCognaraErrorState([config, settings, thread]);
  const metaOf = useCognaraCardMeta();
  // Undefined until the pager reports a page, which leaves the pressed card in charge at first.
  const [snapped, setSnapped] = useState<number>();
  if (errorState || !config.data || !settings.data || !cardsByMessage)
    return <CognaraScreenWaiting error={thread.error} errorState={errorState} />;

  // Without a match the list is empty, the index is -1 and no card is found, which leads to the
  // not-found view.
  const cards = cardsByMessage.find((list) => list.some(({ id }) => id === cardId)) ?? [];
  const initialIndex = cards.findIndex(({ id }) => id === cardId);
  // With cards a, b, c and b pressed, the index starts at 1, and a swipe to 2 selects c. It has to
  // be ?? because a swipe to the first page gives 0.
  const card = cards[snapped ?? initialIndex];
  if (!card) return <CognaraNotFound />;
  // Used by the pager and for a single card, so both look the same.
  const renderCard = (each: CognaraCard) => <CognaraChatCard card={each} meta={metaOf(each)} />;
  return (
    <Screen testID={name}>
      <CognaraLaunchPreview
        card={card}
        config={config.data}
        settings={settings.data}
        target={{ sessionId }}
      >
        {cards.length > 1 ? (
          <View style={{ height: PAGER_HEIGHT }}>
            <CognaraStrategyPreviewPager
              cards={cards}
              initialIndex={initialIndex}
              onSnap={setSnapped}
              renderCard={renderCard}
            />
          </View>
        ) : (
          renderCard(card)
        )}
      </CognaraLaunchPreview>
    </Screen>
  );
}
