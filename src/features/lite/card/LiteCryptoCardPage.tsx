/*
 * Puts the card page together: a hero chosen by the state of the card, and the matching content
 * beneath it. Both halves get the same cardState, so they can't disagree, and a running migration
 * overrides both at once. The page also carries out what a link asks for, applying its currency
 * and presenting the modal for its promo token.
 */
import { type ComponentType, useEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import {
  useCryptoCardAccount,
  useCryptoCardApplyCurrencyParam,
} from '#/features/cryptoCard/core/useCryptoCardAccount';
import {
  CryptoCardDashboardAccountSelect,
  useCryptoCardAccountCanSwitch,
} from '#/features/cryptoCard/dashboard/accountSelect';
import { cryptoCardSkinModalPresent } from '#/features/cryptoCard/dashboard/useDashboardGreetings';
import { SPACE, Styles, ThemeProvider } from '#/shared/designSystem';
import { LiteMainPage } from '../main/LiteMainPage';
import { LiteCryptoCardHero } from './LiteCryptoCardHero';
import { LiteMainCryptoCardContent } from './LiteMainCryptoCardContent';
import { LiteCryptoCardOfferHero } from './LiteMainCryptoCardLandingSection';
import { liteCryptoCardStateIsStable, LiteCryptoCardState as State } from './liteCryptoCardState';
import {
  LiteCryptoCardStateError,
  LiteCryptoCardStateLoading,
  LiteCryptoCardStateMaintenance,
  LiteCryptoCardStateMigration,
  LiteCryptoCardStatePending,
  LiteCryptoCardStateRejected,
  LiteCryptoCardStateUnknown,
  LiteCryptoCardStateWaitList,
} from './liteCryptoCardStates';
import { useLiteCryptoCardState } from './useLiteCryptoCardState';

/**
 * The Record type demands an entry for every state, so a new state without a hero doesn't compile.
 * Inactive and Landing share one hero, which picks its wording and action from the account's
 * status by itself.
 */
const HEROES: Record<State, ComponentType<Pick<ViewProps, 'style'>>> = {
  [State.Dashboard]: LiteCryptoCardHero,
  [State.Error]: LiteCryptoCardStateError,
  [State.Inactive]: LiteCryptoCardOfferHero,
  [State.Landing]: LiteCryptoCardOfferHero,
  [State.Loading]: LiteCryptoCardStateLoading,
  [State.Maintenance]: LiteCryptoCardStateMaintenance,
  [State.Pending]: LiteCryptoCardStatePending,
  [State.Rejected]: LiteCryptoCardStateRejected,
  [State.Unknown]: LiteCryptoCardStateUnknown,
  [State.WaitList]: LiteCryptoCardStateWaitList,
};

/** What a link to the card asks for. Each link is an object of its own, so that it counts once. */
export type LiteCryptoCardLink = { currency?: string; promoToken?: string };

type LiteCryptoCardPageProps = {
  /** Whether the page is in front of the user. */
  isVisible: boolean;
  /**
   * Keep the same object between renders; a literal written inline would be a new link each time.
   */
  link: LiteCryptoCardLink;
};

/** The second page of the main tab: the user's card, or the way to one. */
export function LiteCryptoCardPage({ isVisible, link }: LiteCryptoCardPageProps) {
  useCryptoCardApplyCurrencyParam(link.currency);
  // The effect hangs on the object and not on the token: the same token in a new link presents the
  // modal again, while a render with the old object does nothing.
  useEffect(() => {
    if (link.promoToken) cryptoCardSkinModalPresent(link.promoToken);
  }, [link]);
  const canSwitch = useCryptoCardAccountCanSwitch();
  const cardState = useLiteCryptoCardState();
  // An account on its way to another issuer has nothing to use or to order.
  const isMoving =
    useCryptoCardAccount().account?.migration === 'running' &&
    liteCryptoCardStateIsStable(cardState);
  // Migration replaces the hero only in a state that counts as stable; in the others the state's
  // own hero stays, even while the migration runs.
  const Hero = isMoving ? LiteCryptoCardStateMigration : HEROES[cardState];
  // The testID names cardState even when the migration hero is the one on screen.
  return (
    <LiteMainPage>
      <ThemeProvider value="dark">
        <View style={styles.top} testID={`LiteCryptoCard/${cardState}`}>
          {canSwitch && <CryptoCardDashboardAccountSelect style={styles.accounts} />}
          <Hero style={styles.state} />
        </View>
      </ThemeProvider>
      {!isMoving && <LiteMainCryptoCardContent cardState={cardState} isVisible={isVisible} />}
    </LiteMainPage>
  );
}

const styles = Styles.create({
  top: { paddingTop: SPACE.xl },
  accounts: { alignSelf: 'center' },
  state: { minHeight: 260, paddingBottom: SPACE.l, paddingHorizontal: SPACE.l },
});
