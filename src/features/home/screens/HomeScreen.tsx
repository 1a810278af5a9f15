import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { accountStore, HomeBgType } from '#/features/account/core/accountStore';
import {
  homeGradientColorsForType,
  homeGradientLightForType,
} from '#/features/account/core/homeGradients';
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { afterPaint } from '#/platform/afterPaint';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BaseScrollView,
  ButtonPlainLink,
  ButtonSimple,
  backgroundImageStyle,
  COLOR_TRANSPARENT,
  RADIUS,
  SPACE,
  Styles,
  SystemBars,
  Text,
  ThemeProvider,
  useInsets,
  useStore,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingHandlersInstalled } from '#/shared/navigation/links/linkingHandlers';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { liveMake } from '#/shared/other/core/live';
import { HomeHeader } from '../components/HomeHeader';
import {
  HOME_BANNERS_HEIGHT,
  HOME_HEADER_HEIGHT,
  HOME_MARKET_BIG_HEIGHT,
  HOME_MARKET_LIST_MAX_ITEMS,
  HOME_MARKET_ROW_HEIGHT,
} from '../core/homeConstants';
import { HomeProductGrid } from '../products/HomeProductCell';
import { HomeProductLocation } from '../products/homeProducts';
import { useHomePageSetup, useProductOpen } from '../products/useHomeProducts';
import { HomeWelcomeSection } from '../welcome/HomeWelcomeSection';

const HomeNextSteps = lazyPart(() =>
  import('../components/HomeNextSteps').then((m) => m.HomeNextSteps),
);
const HomeBanners = lazyPart(
  () =>
    Promise.all([import('../banners/HomeBannerSection'), linkingHandlersInstalled]).then(
      ([m]) => m.HomeBanners,
    ),
  HomeBannersPlace,
);
const HomeMarkets = lazyPart(
  () => import('../markets/HomeMarkets').then((m) => m.HomeMarkets),
  HomeMarketsPlace,
);
const HomePrompts = lazyPart(() => import('../prompts/HomePrompts').then((m) => m.HomePrompts));

function HomeBannersPlace() {
  return <View style={{ height: HOME_BANNERS_HEIGHT }} />;
}

function HomeMarketsPlace() {
  const rows = HOME_MARKET_LIST_MAX_ITEMS * HOME_MARKET_ROW_HEIGHT;
  return <View style={{ height: HOME_MARKET_BIG_HEIGHT + SPACE.s + rows }} />;
}

function HomeProducts() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { products } = useHomePageSetup();
  const { open, opener } = useProductOpen(products, HomeProductLocation.Home);
  return (
    <HomeSection
      action={t('home.products.all')}
      onAction={() => navigation.navigate('Products')}
      testID="HomeProductsAll"
      title={t('home.products.title')}
    >
      <HomeProductGrid onPress={open} products={products} />
      {opener}
    </HomeSection>
  );
}

type HomeSectionProps = {
  action: string;
  children: ReactNode;
  onAction: () => void;
  testID: string;
  title: string;
};

function HomeSection({ action, children, onAction, testID, title }: HomeSectionProps) {
  return (
    <View style={{ gap: SPACE.m }}>
      <View style={styles.heading}>
        <Text accessibilityRole="header" variant="h4">
          {title}
        </Text>
        <ButtonSimple
          accessibilityLabel={`${title}: ${action}`}
          Button={ButtonPlainLink}
          onPress={onAction}
          size="m"
          testID={testID}
          text={action}
        />
      </View>
      {children}
    </View>
  );
}

function useBackground() {
  const chosen = useStore(accountStore, (state) => state.homeBg);
  const type = subAccountIsSwitched(useUser().data) ? HomeBgType.SubAcc : chosen;
  const [top, bottom] =
    homeGradientColorsForType(type) ?? homeGradientColorsForType(HomeBgType.Blue)!;
  const light = homeGradientLightForType(type) ?? [COLOR_TRANSPARENT, COLOR_TRANSPARENT];
  const layers = `radial-gradient(120% 70% at 50% 100%, ${light.join(', ')}), linear-gradient(${top}, ${bottom})`;
  return { style: backgroundImageStyle(layers), top };
}

/** What the user sees first. Only its upper part is in the first frame. */
export function HomeScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { left, right, safeArea } = useInsets();
  const background = useBackground();
  const [scrollY] = useState(() => liveMake(0));
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => afterPaint(() => setIsPainted(true)), []);

  return (
    <View style={{ flex: 1 }} testID="Home">
      <SystemBars barStyle="light-content" />
      <ThemeProvider value="dark">
        <HomeHeader backingColor={background.top} scrollY={scrollY} />
      </ThemeProvider>
      <BaseScrollView
        onScroll={({ nativeEvent }) => scrollY.set(nativeEvent.contentOffset.y)}
        withRefresh
      >
        <View
          style={[styles.hero, background.style, { paddingTop: HOME_HEADER_HEIGHT + safeArea.top }]}
        >
          <ThemeProvider value="dark">
            <HomeWelcomeSection />
          </ThemeProvider>
        </View>
        <View style={[styles.sections, { paddingLeft: left, paddingRight: right }]}>
          <HomeProducts />
          {isPainted && <HomeNextSteps />}
          <HomeSection
            action={t('home.marketsEdit')}
            onAction={() => navigation.navigate('HomeCharts')}
            testID="HomeChartsEdit"
            title={t('home.markets')}
          >
            {isPainted ? <HomeMarkets /> : <HomeMarketsPlace />}
          </HomeSection>
          {isPainted ? <HomeBanners /> : <HomeBannersPlace />}
        </View>
      </BaseScrollView>
      {isPainted && <HomePrompts />}
    </View>
  );
}

const styles = Styles.create({
  hero: {
    borderBottomLeftRadius: RADIUS.xl,
    borderBottomRightRadius: RADIUS.xl,
    overflow: 'hidden',
  },
  sections: {
    gap: SPACE.xl,
    overflow: 'hidden',
    paddingBottom: SPACE.xxxl + SPACE.l,
    paddingTop: SPACE.xl,
  },
  heading: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
