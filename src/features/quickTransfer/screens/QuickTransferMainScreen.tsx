/*
 * Lets the user look for a recipient or pick an existing chat, and moves on to the transfer form
 * or to that chat. The header's text is reduced to the name that is wanted, that name is
 * debounced, and the debounced value drives the search query. The wanted name and the debounced
 * one are compared while rendering, so results count as pending until both agree. The currency is
 * held beside the text and travels along with either navigation. The onboarding tour hangs on the
 * same state, since it waits until nothing is being searched.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { VerificationAlert } from '#/features/kyc/components/VerificationGate';
import { keyboardDismiss } from '#/platform/keyboard';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Screen,
  SPACE,
  Styles,
  Text,
  TooltipProvider,
  useDebouncedValue,
  useOnce,
  useTooltip,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LinkTextNotice } from '#/shared/navigation/links/LinkTextNotice';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import {
  QuickTransferHeader,
  QuickTransferSearchHeaderActions,
} from '../components/main/QuickTransferHeader';
import { QuickTransferSearchContent } from '../components/main/QuickTransferSearchContent';
import { QuickTransferGate } from '../components/QuickTransferGate';
import { quickTransferSearchQuery } from '../core/api/quickTransferChats';
import type { QuickTransferChatRecord } from '../core/quickTransferRecords';
import { quickTransferStore } from '../core/quickTransferStore';
import { useQuickTransferChats } from '../core/useQuickTransferChats';
import {
  quickTransferAnalyticsMake,
  quickTransferCaptureUserSelect,
} from '../utils/quickTransferCapture';
import { quickTransferExtractNickname } from '../utils/quickTransferResolveChatName';

const SEARCH_DELAY = 300;

/** Runs once, when the chats are in view. Who saw it before it had the chats' step sees only that. */
function useTour(isSearching: boolean) {
  const tooltip = useTooltip();
  const { error, isPending } = useQuickTransferChats();
  // Returning false comes before the flags are touched, so a tour held back by loading, an error
  // or a search isn't recorded as shown.
  useOnce(() => {
    if (isPending || error || isSearching) return false;
    // Read before the setters below run, so the branches judge by what was stored earlier and not
    // by the values just written.
    const { actions, wasChatsOnboardingShown, wasMainOnboardingShown } =
      quickTransferStore.getState();
    // Both flags are set whichever tour starts: the full tour also settles the chats' step, which
    // then isn't shown separately later.
    actions.setMainOnboardingShown(true);
    actions.setChatsOnboardingShown(true);
    if (!wasMainOnboardingShown) tooltip.current?.start();
    else if (!wasChatsOnboardingShown)
      tooltip.current?.start(t('quickTransfer.onboarding.chats.title'));
    return true;
  });
  return tooltip;
}

function Main() {
  const navigation = useNavigation();
  const route = useRoute<'QuickTransferMain'>();
  const [currency, setCurrency] = useState(route.params?.ticker);
  const [text, setText] = useState(route.params?.nickname ?? '');
  // New params can reach the screen while it is mounted, when the initial state above no longer
  // reads them. The currency is replaced even by undefined, but the text stays unless a nickname
  // came along.
  useNavigationRouteConsume(route, () => {
    setCurrency(route.params?.ticker);
    if (route.params?.nickname) setText(route.params.nickname);
  });

  // With "#" as separator, "Pay me: ada_l#0042, thanks" searches for "ada_l#0042". A text with no
  // nickname or with several is searched as typed, only trimmed. The separator must not be empty,
  // or the extraction throws during render.
  const wanted = quickTransferExtractNickname(text, envRegion().nicknameSeparator) ?? text.trim();
  const search = useDebouncedValue(wanted, SEARCH_DELAY);
  const found = useQuery(quickTransferSearchQuery({ search }), { enabled: search !== '' });
  // Takes the immediate value, not the debounced one, so the tour is held back from the first
  // typed character.
  const tooltip = useTour(wanted !== '');

  const handleNewChatPress = () => {
    const user = found.data?.user;
    if (!user?.id) return;
    keyboardDismiss();
    // The selection event is marked "search", while the form below receives "main_flow" as its own
    // location.
    quickTransferCaptureUserSelect(quickTransferAnalyticsMake('search'));
    navigation.navigate('QuickTransferForm', {
      analytics: quickTransferAnalyticsMake('main_flow'),
      color: user.color,
      currency,
      nickname: user.nickname,
      userId: user.id,
    });
  };
  const chatOpen = ({ id }: QuickTransferChatRecord) => {
    keyboardDismiss();
    navigation.navigate('QuickTransferChat', { currency, id });
  };

  return (
    <Screen testID={route.name}>
      <TooltipProvider ref={tooltip}>
        <Screen.ContentView>
          <QuickTransferHeader onSearchChange={setText} search={text} />
          <View style={styles.title}>
            <Text.Heading variant="h3">{t('quickTransfer.title')}</Text.Heading>
            <QuickTransferSearchHeaderActions />
          </View>
          <VerificationAlert direction="withdraw" />
          <LinkTextNotice name="nickname" text={text} />
          <QuickTransferSearchContent
            // What an earlier text has found must not be taken for this one's.
            isPending={search !== wanted || found.isPending}
            isSearching={wanted !== ''}
            onChatPress={chatOpen}
            onRetry={found.refetch}
            onUserPress={handleNewChatPress}
            search={search}
            searchData={found.data}
          />
        </Screen.ContentView>
      </TooltipProvider>
    </Screen>
  );
}

/**
 * Main is created inside a function, so its hooks and its search don't start before the gate calls
 * it.
 */
export function QuickTransferMainScreen() {
  return <QuickTransferGate isHeaderless>{() => <Main />}</QuickTransferGate>;
}

const styles = Styles.create({
  title: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingBottom: SPACE.s,
    paddingTop: SPACE.l,
  },
});
