/*
 * Shows the lite main tab as a pager with a home page and, when the crypto card feature is
 * visible, a card page beside it; users who aren't logged in get another part instead. The
 * selected page is one state in LiteMainContent, and route params, tab presses, the pager and the
 * home content all set it. Scroll progress travels apart from that state, in a live value that is
 * handed down through LiteMainPagerContext. The lazily loaded card page and prompts wait for the
 * first paint, so they don't hold up the home page.
 */
import { useEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { afterPaint } from '#/platform/afterPaint';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { BaseTab, Styles, SystemBars, TabPager } from '#/shared/designSystem';
import { useTabPress } from '#/shared/navigation/tab/useTabPress';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { liveMake } from '#/shared/other/core/live';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { LiteCryptoCardLink } from '../card/LiteCryptoCardPage';
import { LiteInsetProvider, LiteScreenBackground } from '../components/LiteSurfaces';
import { LiteMainHeader } from '../main/LiteMainHeader';
import { LiteMainHomeContent } from '../main/LiteMainHomeContent';
import { LiteMainPagerContext } from '../main/LiteMainPage';
import { liteAutoInvestPresent } from '../utils/liteAutoInvestPresent';

const HomePrompts = lazyPart(() =>
  import('#/features/home/prompts/HomePrompts').then((m) => m.HomePrompts),
);
const LiteCryptoCardPage = lazyPart(() =>
  import('../card/LiteCryptoCardPage').then((m) => m.LiteCryptoCardPage),
);
const LiteMainNotAuthorized = lazyPart(() =>
  import('../main/LiteMainNotAuthorized').then((m) => m.LiteMainNotAuthorized),
);

type Page = 'home' | 'card';

/** What the way to this tab asks for, once for each time that it is taken. */
function useRouteTake(pageSet: (page: Page) => void) {
  const route = useTabRoute<'LiteMain'>();
  const [card, setCard] = useState<LiteCryptoCardLink>({});
  useNavigationRouteConsume(route, () => {
    const { currency, openAutoInvest, promoToken, scrollToCard } = route.params ?? {};
    if (scrollToCard) pageSet('card');
    // The link is replaced as a whole: one with only a currency clears an earlier promo token. A
    // visit with neither keeps the link that the card page already has.
    if (currency || promoToken) setCard({ currency, promoToken });
    if (openAutoInvest) liteAutoInvestPresent();
  });
  return card;
}

function LiteMainContent() {
  // Without the card page the context is null and the pager stays on home, even if a link has set
  // the page to 'card'. That choice is kept in state and takes effect if the feature becomes
  // visible later.
  const hasCardPage = featureIsVisible(useAppFeatures().cryptoCard);
  const { width } = useWindowDimensions();
  const [page, setPage] = useState<Page>('home');
  // Made once and kept for the life of the component. It holds the scroll offset in pages: an
  // offset of 195 on a window 390 wide gives 0.5, halfway between home and card. Scroll events
  // write here and set no React state in this component.
  const [progress] = useState(() => liveMake(0));
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => afterPaint(() => setIsPainted(true)), []);
  const card = useRouteTake(setPage);
  useTabPress(() => setPage('home'));
  return (
    <LiteMainPagerContext value={hasCardPage ? { onPageChange: setPage, page, progress } : null}>
      <LiteMainHeader />
      <TabPager
        onScroll={({ nativeEvent }) => progress.set(nativeEvent.contentOffset.x / width)}
        onValueChange={setPage}
        scrollEventThrottle={16}
        selectedValue={hasCardPage ? page : 'home'}
      >
        <BaseTab tab="home">
          <LiteMainHomeContent onScrollToCryptoCard={() => setPage('card')} />
        </BaseTab>
        {hasCardPage && (
          <BaseTab tab="card">
            {isPainted && <LiteCryptoCardPage isVisible={page === 'card'} link={card} />}
          </BaseTab>
        )}
      </TabPager>
      {isPainted && <HomePrompts />}
    </LiteMainPagerContext>
  );
}

/** What a user of the lite app sees first: their money, and beside it their card. */
export function LiteMainScreen() {
  const isLoggedIn = useIsLoggedIn();
  return (
    <View style={styles.screen} testID="LiteMain">
      <SystemBars barStyle="light-content" />
      <LiteScreenBackground style={Styles.absoluteFill} />
      <LiteInsetProvider>
        {isLoggedIn ? <LiteMainContent /> : <LiteMainNotAuthorized />}
      </LiteInsetProvider>
    </View>
  );
}

const styles = Styles.create({ screen: { flex: 1 } });
