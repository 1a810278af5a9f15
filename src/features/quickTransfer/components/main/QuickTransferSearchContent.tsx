/*
 * Shows either the user's own chats or the outcome of a search, as `isSearching` says. The
 * exported component keeps no state: the search text, the result and the handlers come in as
 * props, while the chat list reads its data from `useQuickTransferChats` and is mounted only when
 * no search is on. A search is tested for pending, failed, e-mail, empty and found, in that order,
 * and each branch relies on the earlier ones having returned. Chats look alike in both modes,
 * since they share a cell, and a press on one goes back to the caller.
 */
import { View } from 'react-native';
import {
  AlertSimple,
  AlertWarning,
  BaseFlashList,
  BaseScrollView,
  ButtonRetry,
  ButtonSimple,
  Loader,
  LoadFailed,
  ResultInfo,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  TooltipView,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type QuickTransferChatRecord as Chat,
  type QuickTransferFoundUser,
  QuickTransferOnboardingStep,
  type QuickTransferSearchResult,
} from '../../core/quickTransferRecords';
import { useQuickTransferChats } from '../../core/useQuickTransferChats';
import { QuickTransferUserCell } from '../people';
import { QuickTransferChatCell } from './QuickTransferChatCell';

type ChatPress = (chat: Chat) => void;

function Loading() {
  return (
    <View style={styles.state}>
      <Loader size={32} style={styles.loader} />
    </View>
  );
}

function QuickTransferSearchChatList({ onPress }: { onPress: ChatPress }) {
  const { chats, error, fetchNextPage, isPending, isPinnedMissing, refetch } =
    useQuickTransferChats();
  // Falsy without an error, so the same value can be the whole screen when there are no chats, or
  // the footer under those that did load.
  const failure = error && (
    <LoadFailed onRetry={refetch} style={styles.state} title={t('quickTransfer.chats.failed')} />
  );
  // Where the pinned chats would stand: somebody looks for them there.
  const pinnedMissing = (
    <AlertSimple title={t('quickTransfer.chats.pinnedFailed')}>
      <ButtonRetry Button={AlertWarning.Button} onPress={refetch} />
    </AlertSimple>
  );

  // True both for a list that hasn't arrived and for one that is empty. The failure is tested
  // before the loader, so an error shows even if `isPending` is still set.
  if (!chats?.length) {
    if (failure) return failure;
    if (isPending) return <Loading />;
    return (
      <ResultSimple
        style={styles.state}
        text={t('quickTransfer.chats.empty.text')}
        title={t('quickTransfer.chats.empty.title')}
      />
    );
  }
  // Chats that did load stay on the screen after an error. With the pinned ones missing, the alert
  // goes to the header and the footer stays empty, so that one failure isn't told twice. Only the
  // first row's tooltip is active, which gives the tour step a single target.
  return (
    <BaseFlashList
      data={chats}
      keyExtractor={({ id }) => id}
      ListFooterComponent={isPinnedMissing ? null : failure}
      ListHeaderComponent={isPinnedMissing ? pinnedMissing : null}
      onEndReached={fetchNextPage}
      renderItem={({ index, item }) => (
        <TooltipView
          active={index === 0}
          name={t('quickTransfer.onboarding.chats.title')}
          order={QuickTransferOnboardingStep.ChatManagement}
          text={t('quickTransfer.onboarding.chats.text')}
        >
          <QuickTransferChatCell chat={item} onPress={onPress} />
        </TooltipView>
      )}
      toBottom
      withRefresh
    />
  );
}

type UserContentProps = { onPress: () => void; user: QuickTransferFoundUser };

function QuickTransferSearchUserContent({ onPress, user }: UserContentProps) {
  // This `id` is the person's own and goes to the cell as `userId`; a chat record has an `id`
  // besides its `userId`.
  const { color, id, nickname } = user;
  return (
    <View>
      <Text.Heading color="text" variant="h4">
        {t('quickTransfer.search.user.title')}
      </Text.Heading>
      <QuickTransferUserCell color={color} nickname={nickname} onPress={onPress} userId={id} />
    </View>
  );
}

function QuickTransferSearchChats({ chats, onPress }: { chats: Chat[]; onPress: ChatPress }) {
  // Without this, a found user with no chats would be followed by a bare heading.
  if (chats.length === 0) return null;
  // The rows are mapped plainly, as the parent already scrolls. They are keyed by `userId`, which
  // therefore has to differ between the chats of one result.
  return (
    <View>
      <Text.Heading color="text" variant="h4">
        {t('quickTransfer.search.chat.title')}
      </Text.Heading>
      {chats.map((chat) => (
        <QuickTransferChatCell chat={chat} key={chat.userId} onPress={onPress} popoverDisabled />
      ))}
    </View>
  );
}

const EMAIL = /^[^@\s]+@[^@\s]+\.[^@\s]+$/;

/** Only a check finds its way to an e-mail address. */
function EmailFound() {
  const navigation = useNavigation();
  // With checks hidden, the button goes and the text is that of an empty result, while the title
  // stays the one for an e-mail address.
  const hasChecks = featureIsVisible(useAppFeatures().checks);
  return (
    <ResultSimple
      Result={ResultInfo}
      style={styles.state}
      testID="QuickTransferSearchEmail"
      text={t(`quickTransfer.search.${hasChecks ? 'email' : 'resultEmpty'}.text`)}
      title={t('quickTransfer.search.email.title')}
    >
      {hasChecks && (
        <ButtonSimple
          onPress={() => navigation.navigate('ChecksSetAmount')}
          testID="CheckWrite"
          text={t('quickTransfer.search.email.check')}
        />
      )}
    </ResultSimple>
  );
}

type Props = {
  isPending: boolean;
  isSearching: boolean;
  onChatPress: ChatPress;
  onRetry: () => unknown;
  onUserPress: () => void;
  search: string;
  /** Absent after a search that has failed. */
  searchData?: QuickTransferSearchResult;
};

/** The user's chats, or what a search has found. */
export function QuickTransferSearchContent(props: Props) {
  const { isPending, isSearching, onChatPress, onRetry, onUserPress, search, searchData } = props;
  // Comes first because the other states describe a search, and there is none.
  if (!isSearching) return <QuickTransferSearchChatList onPress={onChatPress} />;
  if (isPending) return <Loading />;
  // Means a failure only because the pending case has returned above.
  if (!searchData) {
    return (
      <LoadFailed onRetry={onRetry} style={styles.state} title={t('quickTransfer.search.failed')} />
    );
  }
  const { chats, user } = searchData;
  // Has to stand before the plain empty result, whose condition is true here too. Somebody who was
  // found wins over the e-mail hint, even if the search looks like an address.
  if (!user && chats.length === 0 && EMAIL.test(search)) return <EmailFound />;
  if (!user && chats.length === 0) {
    return (
      <ResultSimple
        style={styles.state}
        testID="QuickTransferSearchEmpty"
        text={t('quickTransfer.search.resultEmpty.text')}
        title={t('quickTransfer.search.resultEmpty.title')}
      />
    );
  }
  return (
    <BaseScrollView contentContainerStyle={styles.found}>
      {user && <QuickTransferSearchUserContent onPress={onUserPress} user={user} />}
      <QuickTransferSearchChats chats={chats} onPress={onChatPress} />
    </BaseScrollView>
  );
}

const styles = Styles.create({
  found: { gap: SPACE.l, paddingTop: SPACE.m },
  loader: { alignSelf: 'center' },
  state: { flex: 1, justifyContent: 'center' },
});
