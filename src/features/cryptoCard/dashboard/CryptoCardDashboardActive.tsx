/*
 * Shows the top pager and the sections under it for an account that has cards. The pager's scroll
 * position gives a page number, the page number gives a card, and that card decides the status
 * section and the last card id written to the store. Route params act as one-time requests: a card
 * to turn to, or a widget to scroll to, and effects here clear them once they are met. The frame
 * draws the header and the outer scroll view, and shares `scrollRef` and `scrollY` with the pager
 * and the widget scroll.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type ScrollView, useWindowDimensions, View } from 'react-native';
import { focusLead } from '#/platform/focus';
import { placeInScrollView } from '#/platform/scrollPlace';
import {
  BaseScrollView,
  COLOR_WHITE,
  SPACE,
  Styles,
  TooltipProvider,
  useStore,
} from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useCryptoCardPending3DS } from '../approvals/useCryptoCardPending3DS';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import {
  cryptoCardDashboardSelectCard,
  cryptoCardIsPlaceholder,
  cryptoCardTypeLabel,
} from '../core/cryptoCardRules';
import { cryptoCardStore, cryptoCardStoreActions } from '../core/cryptoCardStore';
import { CryptoCardDetailsActive } from '../details/CryptoCardDetailsActive';
import { useCryptoCardDisposableOrder } from '../ordering/useCryptoCardDisposableOrder';
import { CryptoCardDashboardBannerCarousel } from '../promos/CryptoCardDashboardBannerCarousel';
import { CryptoCardPizzaDayPromoBanner } from '../promos/pizzaDay';
import { CryptoCardDashboardPromos } from '../promos/promoCells';
import { CryptoCardStatusSection } from '../settings/CryptoCardStatusSection';
import { useCryptoCardSpendingFollow } from '../transactions/useCryptoCardSpendingFollow';
import { CryptoCardDashboardWidgets } from '../widgets/CryptoCardDashboardWidgets';
import { CryptoCardDashboardFrame, useDashboardScroll } from './CryptoCardDashboardFrame';
import { CryptoCardDashboardTotalSection } from './CryptoCardDashboardTotalSection';
import type { CryptoCardOpenedAccount } from './CryptoCardGate';
import { CryptoCardDashboardNotices } from './dashboardBanners';
import { CryptoCardCashbackButton } from './dashboardButtons';
import {
  CRYPTO_CARD_DASHBOARD_TOP_SECTION_HEIGHT,
  CRYPTO_CARD_HEADER_HEIGHT,
} from './dashboardLayout';
import { PAGER_SNAP, PagerDots, useCryptoCardDashboardTopSectionPager } from './pager';
import { useDashboardGreetings } from './useDashboardGreetings';

type Props = { account: CryptoCardOpenedAccount; cards: CryptoCardRecord[] };

/** What its page is called for whoever listens. */
function cardNameSay({ maskedCardNumber, type }: CryptoCardRecord): string {
  // The digits are added only when there is a masked number, so a card without one is announced by
  // its type alone.
  const name = cryptoCardTypeLabel(type);
  return maskedCardNumber ? `${name} ${cryptoCardLastDigits(maskedCardNumber)}` : name;
}

/** The dashboard of an account with cards. Its pager has the total first, then a page for each card. */
export function CryptoCardDashboardActive({ account, cards }: Props) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const { cardId: wishedId, didAutoInvestCreate } = useRoute<'CryptoCardDashboard'>().params ?? {};
  const { width } = useWindowDimensions();
  // One pair of scroll objects serves the whole screen: the frame attaches them to the vertical
  // list, the pager hook takes them as arguments, and the auto-invest effect scrolls through the
  // same ref. A second call of the hook would give objects that no list is attached to.
  const { scrollRef, scrollY } = useDashboardScroll();
  const pager = useRef<ScrollView>(null);
  const { pageOffset, scrollHandler, selectedPage } = useCryptoCardDashboardTopSectionPager(
    width,
    scrollY,
    scrollRef,
  );
  useCryptoCardPending3DS();
  useCryptoCardSpendingFollow();
  // Page 0 is the total, so page 2 shows `cards[1]`. On the total the index is -1 and `card` is
  // undefined, which the code below reads as "no card selected".
  const card = cards[selectedPage - 1];
  // A wished card holds the greetings back even while the pager still stands on page 0, because
  // the screen is about to turn away from the total.
  const tooltip = useDashboardGreetings({ isOnTotal: selectedPage === 0 && !wishedId });

  const selectedId = card?.id;
  // Turning back to the total leaves the id undefined and the stored one untouched, so the header
  // can still lead to the card seen last.
  useEffect(() => {
    if (selectedId) cryptoCardStoreActions().setLastCardId(selectedId);
  }, [selectedId]);

  // A new card may reach the list after the way back has named it.
  const wishedPage = cards.findIndex(({ id }) => id === wishedId) + 1;
  // The ref is given to one page at most, the one whose card id equals the wished id. It is empty
  // while that card is not in the list.
  const wishedCard = useRef<View>(null);
  // An effect event reads the latest `selectedPage` without making it a dependency. As a
  // dependency it would run this jump after each swipe.
  const pageKeep = useEffectEvent(() => {
    // The offset is in points, so it has to be set again when the width changes: page 2 lies at
    // 780 on a width of 390 and at 1688 on a width of 844. `wishedPage` is 0 when nothing is
    // wished or the card is not listed yet, and then the current page is kept.
    pager.current?.scrollTo({ animated: false, x: (wishedPage || selectedPage) * width });
    focusLead(wishedCard.current);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what moves the pages
  useLayoutEffect(() => pageKeep(), [isFocused, width, wishedPage]);
  // The wish is dropped only after the pager has arrived at the card. Dropped sooner, `wishedPage`
  // would fall back to 0 and the jump would lose its target. Left in place, it would pull the user
  // back to that card at the next change of focus or width.
  useEffect(() => {
    if (wishedId && wishedId === selectedId) navigation.setParams({ cardId: undefined });
  }, [navigation, selectedId, wishedId]);

  // Kept in state and not in a ref, so that the widget's arrival renders again and runs the effect
  // below, however late it comes.
  const [autoInvestWidget, setAutoInvestWidget] = useState<View | null>(null);
  useEffect(() => {
    // Three things must meet in any order: the flag from the route, the mounted widget and a
    // focused screen. Until then the flag stays in the params and the effect waits.
    if (!didAutoInvestCreate || !autoInvestWidget || !isFocused) return;
    // The header floats over the list, so scrolling right to the widget would put its top
    // underneath. Stopping two header heights short leaves it in view.
    const y =
      placeInScrollView(autoInvestWidget, scrollRef.current) - 2 * CRYPTO_CARD_HEADER_HEIGHT;
    scrollRef.current?.scrollTo({ animated: true, y });
    // Clearing the flag makes this a single scroll. Otherwise coming back to the screen would
    // scroll to the widget again.
    navigation.setParams({ didAutoInvestCreate: undefined });
  }, [autoInvestWidget, didAutoInvestCreate, isFocused, navigation, scrollRef]);

  const order = useCryptoCardDisposableOrder();
  const disposableOrder = async (placeholder: CryptoCardRecord) => {
    const ordered = await order(placeholder);
    // The new card's id goes into the same param that a link uses, so the effects above turn the
    // pager to it. An order without a result leaves the page as it is.
    if (ordered) navigation.setParams({ cardId: ordered.id });
  };

  const lastCardId = useStore(cryptoCardStore, (state) => state.lastCardId);
  // Placeholders have a page in the pager but are kept out of the choice for the header, so its
  // settings button can't open one of them.
  const issued = cards.filter((each) => !cryptoCardIsPlaceholder(each));
  // A page is exactly as wide as the window, which the offset `page * width` relies on.
  const page = [styles.page, { width }];

  // The dots count one more than the cards because of the total page. The status section is keyed
  // by card id, so it mounts afresh for another card and carries no state over from the previous
  // one.
  return (
    <TooltipProvider ref={tooltip}>
      <CryptoCardDashboardFrame
        cardId={cryptoCardDashboardSelectCard(issued, lastCardId)?.id}
        scrollRef={scrollRef}
        scrollY={scrollY}
        top={
          <>
            <View>
              <CryptoCardCashbackButton accountId={account.accountId} pageOffset={pageOffset} />
              <BaseScrollView
                horizontal
                onScroll={scrollHandler}
                ref={pager}
                style={PAGER_SNAP.pager}
                testID="CardPager"
              >
                <View style={page}>
                  <CryptoCardDashboardTotalSection />
                </View>
                {cards.map((each) => (
                  <View
                    aria-label={cardNameSay(each)}
                    key={each.id}
                    ref={each.id === wishedId ? wishedCard : undefined}
                    role="group"
                    style={page}
                  >
                    <CryptoCardDetailsActive
                      account={account}
                      card={each}
                      isSelected={each === card}
                      onOrder={() => disposableOrder(each)}
                    />
                  </View>
                ))}
              </BaseScrollView>
            </View>
            <PagerDots
              color={COLOR_WHITE}
              count={cards.length + 1}
              offset={pageOffset}
              style={styles.dots}
            />
          </>
        }
      >
        {card && <CryptoCardStatusSection card={card} key={card.id} />}
        <CryptoCardDashboardNotices account={account} />
        <CryptoCardDashboardBannerCarousel />
        <CryptoCardDashboardWidgets setAutoInvestWidgetLayout={setAutoInvestWidget} />
        <CryptoCardPizzaDayPromoBanner account={account} />
        <CryptoCardDashboardPromos accountId={account.accountId} />
      </CryptoCardDashboardFrame>
    </TooltipProvider>
  );
}

const styles = Styles.create({
  page: { ...PAGER_SNAP.page, minHeight: CRYPTO_CARD_DASHBOARD_TOP_SECTION_HEIGHT },
  dots: { alignSelf: 'center', marginBottom: SPACE.l, marginTop: SPACE.xs },
});
