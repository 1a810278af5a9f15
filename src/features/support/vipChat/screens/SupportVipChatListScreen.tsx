/*
 * Shows the customer's conversations, or the search hits once the typed text is long enough. The
 * conversation query yields ids and paging, while the rows are built from the client's state, so a
 * new message can change a row without another fetch. Search keeps its typed value and its query
 * apart, and both the hits and the rows lead to the conversation screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { SearchHit } from '#/features/support/chat/api/search';
import {
  chatTextLength,
  MAX_SEARCH_LENGTH,
  MIN_SEARCH_LENGTH,
  normalizeSearchQuery,
} from '#/features/support/chat/base/text';
import {
  type ConversationState,
  conversationOf,
} from '#/features/support/chat/state/ConversationState';
import type { ChatClientState } from '#/features/support/chat/state/clientState';
import { selectConversationList } from '#/features/support/chat/view/conversationList';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  ButtonSecondary,
  ButtonSimple,
  FieldInputSearch,
  Loader,
  ResultError,
  ResultSimple,
  Screen,
  SPACE,
  useDebouncedValue,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFromMilliseconds } from '#/shared/time/date';
import { SupportVipChatHitRow, SupportVipChatListRow } from '../components/listRows';
import { SupportVipChatNew, vipChatStyles } from '../components/SupportVipChatAvatar';
import { type SupportVipChat, SupportVipChatGate } from '../components/SupportVipChatGate';
import { useSupportVipChatPresence } from '../core/useSupportVipChatPresence';
import {
  supportVipChatConversationListQuery,
  supportVipChatSearchQuery,
} from '../core/vipChatRequests';
import {
  supportVipChatConversationPreview,
  supportVipChatPendingStatusOf,
} from '../core/vipChatRules';
import { supportVipChatDraftText, supportVipChatStore } from '../core/vipChatStore';

/**
 * Typing has to pause this long before the query follows, which spares a request for each key
 * press.
 */
const SEARCH_WAIT = 300;

function useSupportVipChatListSearch() {
  const [value, setQuery] = useState('');
  // The field shows value at once, while the query lags behind it and is normalized. The results
  // and the highlight therefore belong to query and not to value.
  const query = normalizeSearchQuery(useDebouncedValue(value, SEARCH_WAIT));
  // The length is measured after normalizing, so it is the text to be searched that must be long
  // enough. Below the minimum the query is skipped and nothing is requested.
  const isActive = chatTextLength(query) >= MIN_SEARCH_LENGTH;
  const result = useQuery<SearchHit[]>(
    isActive ? supportVipChatSearchQuery({ query }) : queryConfigSkip(),
  );
  // hits defaults to an empty list, so the flags have to tell whether it means no match, no answer
  // yet or a failure.
  const { data: hits = [], isError, isFetching, isPending, refetch } = result;
  return { hits, isActive, isError, isFetching, isPending, query, refetch, setQuery, value };
}

function Loading() {
  return (
    <View style={vipChatStyles.area}>
      <Loader size={32} style={vipChatStyles.loader} />
    </View>
  );
}

function Nothing(texts: { text: string; title: string }) {
  return <ResultSimple {...texts} style={vipChatStyles.area} />;
}

type ErrorProps = { isRetrying: boolean; onRetry: () => unknown; title: string };

/**
 * The button shows its loading state while a retry runs, so the error stays in place until the
 * outcome is known.
 */
function SupportVipChatListError({ isRetrying, onRetry, title }: ErrorProps) {
  return (
    <ResultSimple
      Result={ResultError}
      style={vipChatStyles.area}
      text={t('vipChat.list.error.text')}
      title={title}
    >
      <ButtonSimple
        Button={ButtonSecondary}
        loading={isRetrying}
        onPress={() => onRetry()}
        testID="SupportVipChatListRetry"
        text={t('vipChat.list.error.retry')}
      />
    </ResultSimple>
  );
}

function Hits({ search }: { search: ReturnType<typeof useSupportVipChatListSearch> }) {
  const navigation = useNavigation();
  const { hits, isError, isFetching, isPending, query, refetch } = search;
  // The seq travels as text and the conversation screen parses it back: 42n becomes "42" and then
  // 42n again. The query goes along to be highlighted there.
  const open = ({ conversationId, seq }: SearchHit) =>
    navigation.navigate('SupportVipChatConversation', { conversationId, query, seq: `${seq}` });

  // Hits that are already there win over an error, so a failed refetch does not take them away.
  // The key gives each query a list of its own, so the scroll position is not carried over.
  if (hits.length > 0) {
    return (
      <BaseFlashList
        data={hits}
        key={query}
        keyExtractor={({ eventId }) => eventId}
        renderItem={({ item }) => <SupportVipChatHitRow hit={item} onPress={() => open(item)} />}
        toSides
      />
    );
  }
  // Must come before the empty text, which would otherwise claim that nothing was found while the
  // first answer is still awaited.
  if (isPending) return <Loading />;
  return isError ? (
    <SupportVipChatListError
      isRetrying={isFetching}
      onRetry={refetch}
      title={t('vipChat.list.search.error')}
    />
  ) : (
    <Nothing
      text={t('vipChat.list.search.empty.text')}
      title={t('vipChat.list.search.empty.title')}
    />
  );
}

function ConversationRow({ conversation }: { conversation: ConversationState }) {
  const navigation = useNavigation();
  const { id, lastMessage, messages, title, unread } = conversation;
  // The selector returns this row's text and not the draft object, so typing in another
  // conversation does not redraw the row unless its own draft is replaced.
  const draftText = useStore(supportVipChatStore, ({ draft }) =>
    supportVipChatDraftText(draft, id),
  );
  // Without a last message, as in a conversation that holds only unsent rows, the row gets null
  // for its time.
  const lastAt = lastMessage?.createdAtMs;
  return (
    <SupportVipChatListRow
      id={id}
      lastMessageAt={lastAt ? dateFromMilliseconds(lastAt) : null}
      onPress={() => navigation.navigate('SupportVipChatConversation', { conversationId: id })}
      preview={supportVipChatConversationPreview(messages, lastMessage, draftText, t)}
      status={supportVipChatPendingStatusOf(messages)}
      title={title}
      unread={unread}
    />
  );
}

function useConversations(state: ChatClientState) {
  const { data, fetchNextPage, hasNextPage, isError, isFetching, refetch } = useQueryInfinite(
    supportVipChatConversationListQuery(),
  );
  // Before the first page arrives this is an empty list, and isKnown is what tells that apart from
  // an answer without conversations.
  const fetched = data?.pages.flatMap(({ ids }) => ids) ?? [];
  // An id that the client's state does not know yields an empty array, which flatMap drops, so a
  // row always has a conversation behind it.
  const conversations = selectConversationList(state, fetched, hasNextPage).flatMap(
    (id) => conversationOf(state, id) ?? [],
  );
  const moreLoad = () => {
    // The list can reach its end again while a page is loading; the check on isFetching keeps that
    // from starting a second fetch.
    if (hasNextPage && !isFetching) void fetchNextPage();
  };
  return { conversations, isError, isFetching, isKnown: data !== undefined, moreLoad, refetch };
}

function Conversations({ list }: { list: ReturnType<typeof useConversations> }) {
  const { conversations, isError, isFetching, isKnown, moreLoad, refetch } = list;
  // The client may know some conversations before the first page is here. They are held back until
  // the query has answered, then shown even if it failed, so an outage does not hide what is at
  // hand.
  if (conversations.length > 0 && (isKnown || isError)) {
    return (
      <BaseFlashList
        data={conversations}
        keyExtractor={({ id }) => id}
        onEndReached={moreLoad}
        renderItem={({ item }) => <ConversationRow conversation={item} />}
        toSides
      />
    );
  }
  // Reached with an error only when there is no row to show.
  if (isError) {
    const title = t('vipChat.list.error.title');
    return <SupportVipChatListError isRetrying={isFetching} onRetry={refetch} title={title} />;
  }
  // An empty list that is being fetched again shows the loader, so the empty text appears only
  // once the answer is in.
  if (!isKnown || isFetching) return <Loading />;
  return <Nothing text={t('vipChat.list.empty.text')} title={t('vipChat.list.empty.title')} />;
}

function SupportVipChatListContent({ client, state }: SupportVipChat) {
  const navigation = useNavigation();
  const search = useSupportVipChatListSearch();
  // Called during a search too, since hooks may not be conditional; the list is therefore ready
  // when the search is cleared.
  const list = useConversations(state);
  useSupportVipChatPresence(client);
  // The draft is made on the press, and its id opens the conversation screen just as a real
  // conversation's id would.
  const start = () =>
    navigation.navigate('SupportVipChatConversation', { conversationId: client.createDraft() });

  return (
    <Screen testID="SupportVipChatList">
      <Screen.ContentView style={{ gap: SPACE.s }}>
        <FieldInputSearch
          maxLength={MAX_SEARCH_LENGTH}
          onChangeText={search.setQuery}
          placeholder={t('vipChat.list.search.placeholder')}
          value={search.value}
        />
        {search.isActive ? <Hits search={search} /> : <Conversations list={list} />}
      </Screen.ContentView>
      {!search.isActive && (
        <Screen.ButtonContainer>
          <SupportVipChatNew onPress={start} open={state.access.open} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

/** The customer's conversations with their manager, and the search through them. */
export function SupportVipChatListScreen() {
  return (
    <SupportVipChatGate>{(chat) => <SupportVipChatListContent {...chat} />}</SupportVipChatGate>
  );
}
