/*
 * Shows one card, found by the route's cardId in the dashboard's list, once the gate has handed
 * over an opened account. The card is looked up again on each render, so a change of the route's
 * params is enough to switch to another card on the same screen. While the lookup finds nothing, a
 * loading or a failed state takes the place of the whole screen.
 */
import { View } from 'react-native';
import {
  cryptoCardIsPlaceholder,
  cryptoCardTypeLabel,
} from '#/features/cryptoCard/core/cryptoCardRules';
import {
  useCryptoCardDashboardCards,
  useCryptoCardsQuery,
} from '#/features/cryptoCard/core/useCryptoCardCards';
import {
  CryptoCardGate,
  type CryptoCardOpenedAccount,
} from '#/features/cryptoCard/dashboard/CryptoCardGate';
import { CryptoCardDetailsActive } from '#/features/cryptoCard/details/CryptoCardDetailsActive';
import { CryptoCardControlsSection } from '#/features/cryptoCard/menu/CryptoCardControlsSection';
import { useCryptoCardDisposableOrder } from '#/features/cryptoCard/ordering/useCryptoCardDisposableOrder';
import { CryptoCardSettingsSection } from '#/features/cryptoCard/settings/CryptoCardSettingsSection';
import { CryptoCardStatusSection } from '#/features/cryptoCard/settings/CryptoCardStatusSection';
import {
  Screen,
  ScreenName,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  SystemBars,
  ThemeProvider,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LITE_SCREEN_GLOW_COLOR, LiteScreenBackground } from '../components/LiteSurfaces';

export function LiteCryptoCardDetailsScreen() {
  return (
    <CryptoCardGate header={<NavigationHeader />}>
      {(account) => <Details account={account} />}
    </CryptoCardGate>
  );
}

/** One card: its secrets on request, its delivery, and its settings. */
function Details({ account }: { account: CryptoCardOpenedAccount }) {
  const navigation = useNavigation();
  const { cardId } = useRoute<'LiteCryptoCardDetails'>().params;
  const { isError, isFetchedAfterMount, isFetching, refetch } = useCryptoCardsQuery();
  const cards = useCryptoCardDashboardCards();
  // Undefined means either that the list isn't there or that it lacks this id; the branch below
  // tells these apart by `cards`.
  const card = cards?.find(({ id }) => id === cardId);
  const order = useCryptoCardDisposableOrder();

  // Say the list is at hand without this id: the first fetch after mount shows loading, and once
  // it has ended the card is reported as gone. With no list at all, loading lasts until there is
  // an error, and the title then blames the loading of the cards instead.
  if (!card) {
    // A new card may reach the list after the way back has named it.
    const isWaiting = (isFetching && !isFetchedAfterMount) || !(cards || isError);
    return (
      <>
        <NavigationHeader />
        {isWaiting ? (
          <ScreenStateLoading />
        ) : (
          <ScreenStateFailed
            onRetry={refetch}
            title={t(cards ? 'liteCard.gone' : 'cryptoCard.dashboard.cardsFailed')}
          />
        )}
      </>
    );
  }
  // Only the card itself is forced into the dark theme, to suit the background behind it; the
  // sections below keep the theme of the app. The controls are left out for a placeholder card.
  return (
    <Screen testID="LiteCryptoCardDetails">
      <ScreenName>{cryptoCardTypeLabel(card.type)}</ScreenName>
      <SystemBars barStyle="light-content" />
      <NavigationHeader background={LITE_SCREEN_GLOW_COLOR} color="accentWhite" />
      <LiteScreenBackground style={Styles.absoluteFill} />
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <ThemeProvider value="dark">
          <View style={styles.card}>
            <CryptoCardDetailsActive
              account={account}
              card={card}
              isSelected
              key={card.id}
              onOrder={async () => {
                // An order may end without a new card, and then the screen stays on the old one.
                // Otherwise the new id replaces the old in the route, and the key on the card's
                // component makes React mount it afresh, so no state of the old card is carried
                // over to the new one.
                const issued = await order(card);
                if (issued?.id) navigation.setParams({ cardId: issued.id });
              }}
            />
          </View>
        </ThemeProvider>
        <CryptoCardStatusSection card={card} />
        <CryptoCardSettingsSection card={card} />
        {!cryptoCardIsPlaceholder(card) && (
          <CryptoCardControlsSection card={card} provider={account.provider} />
        )}
      </Screen.Content>
    </Screen>
  );
}

const styles = Styles.create({ card: { paddingBottom: SPACE.m }, content: { gap: SPACE.m } });
