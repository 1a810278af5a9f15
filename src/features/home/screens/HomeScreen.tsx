/*
 * Builds the home page in two steps. The first render holds the header, the hero with its gradient
 * and the product section; the remaining sections and the prompts are mounted once `afterPaint`
 * has called back. The header and the scroll view share one live value, `scrollY`: the scroll
 * handler writes the offset and the header receives the same object. The gradient follows the
 * account store and the current user, and its top colour goes to the header as well, so both
 * change together.
 */
import { useEffect, useState } from 'react';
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
  backgroundImageStyle,
  COLOR_TRANSPARENT,
  RADIUS,
  ScreenParts,
  SPACE,
  Styles,
  SystemBars,
  ThemeProvider,
  useInsets,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { liveMake } from '#/shared/other/core/live';
import { HomeHeader } from '../components/HomeHeader';
import { HomeSection } from '../components/HomeSection';
import { HOME_HEADER_HEIGHT } from '../core/homeConstants';
import { HomeProductGrid } from '../products/HomeProductCell';
import { HomeProductLocation } from '../products/homeProducts';
import { useHomePageSetup, useProductOpen } from '../products/useHomeProducts';
import { HomeWelcomeSection } from '../welcome/HomeWelcomeSection';

/**
 * Both parts stay out of the tree until `isPainted` is true, so neither takes part in the first
 * render.
 */
const HomeLater = lazyPart(() => import('../components/HomeLater').then((m) => m.HomeLater));
const HomePrompts = lazyPart(() => import('../prompts/HomePrompts').then((m) => m.HomePrompts));

function HomeProducts() {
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

/**
 * A switched sub account overrides the stored choice, which stays in the store and applies again
 * after switching back.
 */
function useBackground() {
  const chosen = useStore(accountStore, (state) => state.homeBg);
  const type = subAccountIsSwitched(useUser().data) ? HomeBgType.SubAcc : chosen;
  // A type without colours falls back to blue. Blue itself must have a pair, as the destructuring
  // would throw on undefined.
  const [top, bottom] =
    homeGradientColorsForType(type) ?? homeGradientColorsForType(HomeBgType.Blue)!;
  const light = homeGradientLightForType(type) ?? [COLOR_TRANSPARENT, COLOR_TRANSPARENT];
  // In CSS the layer listed first is painted on top, so the light rises from the bottom edge over
  // the linear gradient. With the transparent pair, just the linear gradient is visible.
  const layers = `radial-gradient(120% 70% at 50% 100%, ${light.join(', ')}), linear-gradient(${top}, ${bottom})`;
  return { style: backgroundImageStyle(layers), top };
}

/** What the user sees first. Only its upper part is in the first frame. */
export function HomeScreen() {
  const { left, right, safeArea } = useInsets();
  const background = useBackground();
  // The initializer runs once and the setter is dropped, so the header and the scroll handler hold
  // the same object for as long as the screen is mounted.
  const [scrollY] = useState(() => liveMake(0));
  const [isPainted, setIsPainted] = useState(false);
  // What `afterPaint` returns becomes the cleanup of this effect.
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
          <ScreenParts>
            <HomeProducts />
            {isPainted && <HomeLater />}
          </ScreenParts>
        </View>
      </BaseScrollView>
      {isPainted && <HomePrompts />}
    </View>
  );
}

/**
 * The hero clips its children, so the welcome block follows the rounded lower corners.
 */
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
});
