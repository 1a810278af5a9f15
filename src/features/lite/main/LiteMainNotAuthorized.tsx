/*
 * Shows the main tab to guests: a hero with sign-up and login over a picture, then sections that
 * slide over its lower edge. The scroll position is the shared state. It goes into a live value
 * that stretches the picture, and into a flag that brings a register button into the header once
 * the hero is gone. Header and hero open their routes through the same hook, so their clicks are
 * recorded alike.
 */
import { type RefObject, useRef, useState } from 'react';
import { View } from 'react-native';
import { homeCapturePromoButtonClick } from '#/features/home/utils/analytics/homeCapture';
import { Picture } from '#/platform/Picture';
import {
  BaseScrollView,
  ButtonPrimaryWhite,
  ButtonSimple,
  backgroundImageStyle,
  colorWithOpacity,
  RemoveInsets,
  SPACE,
  Styles,
  Text,
  ThemeProvider,
  useInsets,
  useLiveStyle,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type Live, liveMake } from '#/shared/other/core/live';
import { LITE_SCREEN_GLOW_COLOR, LiteSectionGroup } from '../components/LiteSurfaces';
import { LiteButtonSecondary } from '../components/liteSectionHeaders';
import { useLiteTabBarHeight } from '../components/tabBar/useLiteTabBarHeight';
import { LiteMainAssetSection } from '../explore/LiteMainAssetSection';
import { HomeCountryAlert, useHomeCountryAlertType } from './HomeCountryAlert';
import { LiteMainHeaderAppModeSwitch, LiteMainHeaderContainer } from './LiteMainHeader';
import { LiteMainPromoSection } from './LiteMainPromoSection';
import { LiteMainStatsSection } from './LiteMainStatsSection';
import { LitePopularSection } from './LitePopularSection';

/**
 * The hero's style, the stretch and the off-screen test all build on this height, so they stay in
 * step when it changes.
 */
const HERO_HEIGHT = 480;
/** How far the content slides over the hero. */
const OVERLAP = 56;

/**
 * The glow colour at zero opacity, so that the gradients fade out within one hue.
 */
const clear = colorWithOpacity(LITE_SCREEN_GLOW_COLOR, 0);
/** Keeps the texts readable over the picture, without an edge at either end. */
const PROTECTION = `linear-gradient(${clear}, ${LITE_SCREEN_GLOW_COLOR} 35%, ${clear})`;

/** The screen's own glow ends too high for short screens. */
const GLOW = `linear-gradient(${LITE_SCREEN_GLOW_COLOR} 75%, ${clear})`;

/**
 * Returns a function that records the click and then navigates. The route doubles as the recorded
 * link in lower case: 'Register' is sent as 'register'.
 */
function useSignUp() {
  const navigation = useNavigation();
  return (route: 'Login' | 'Register') => {
    homeCapturePromoButtonClick({ link: route.toLowerCase(), source: 'welcome' });
    navigation.navigate(route);
  };
}

/** The invitation stays in reach once the hero has scrolled away. */
function LiteMainNotAuthorizedHeader({ isHeroOffScreen }: { isHeroOffScreen: boolean }) {
  // The mode switch stands here without a condition because it hides itself when there is no
  // choice.
  const open = useSignUp();
  return (
    <ThemeProvider value="dark">
      <LiteMainHeaderContainer>
        <LiteMainHeaderAppModeSwitch />
        {isHeroOffScreen && (
          <ButtonSimple
            Button={ButtonPrimaryWhite}
            onPress={() => open('Register')}
            size="s"
            testID="LiteHeaderRegister"
            text={t('liteMain.guest.register')}
          />
        )}
      </LiteMainHeaderContainer>
    </ThemeProvider>
  );
}

/** Where a browser lets the page be pulled beyond its top, the picture grows into the gap. */
function useStretch(picture: RefObject<View | null>, scrollY: Live<number>): void {
  useLiveStyle(picture, scrollY, (y) => {
    // Scrolling down gives a positive y, which counts as 0 and leaves the picture as it is.
    const pull = Math.min(y, 0);
    // Scaling works from the centre, so half the pull is added as a shift to hold the bottom edge.
    // At y = -96 the scale is 1.2: 480 becomes 576, 48 more at either end, and the shift of -48
    // puts all 96 at the top. The translation has to come first, or it would be scaled too.
    return { transform: `translateY(${pull / 2}px) scaleY(${1 - pull / HERO_HEIGHT})` };
  });
}

function LiteMainNotAuthorizedHero({ scrollY }: { scrollY: Live<number> }) {
  const open = useSignUp();
  const picture = useRef<View>(null);
  useStretch(picture, scrollY);
  // The layers are painted in order: glow, picture, protection, then title and buttons. A
  // protection placed later would cover the texts.
  return (
    <RemoveInsets noHorizontal replaceWithPadding style={[styles.hero, backgroundImageStyle(GLOW)]}>
      <View ref={picture} style={styles.picture}>
        <Picture source={`${envRegion().cdnUrl}/static/img/home/trade.svg`} style={styles.image} />
      </View>
      <View style={[styles.protection, backgroundImageStyle(PROTECTION)]} />
      <ThemeProvider value="dark">
        <Text.Heading style={styles.title} variant="h1">
          {t('liteMain.guest.title')}
        </Text.Heading>
        <View style={styles.buttons}>
          <ButtonSimple
            Button={ButtonPrimaryWhite}
            onPress={() => open('Register')}
            size="l"
            style={styles.button}
            testID="LiteRegister"
            text={t('liteMain.guest.register')}
          />
          <ButtonSimple
            Button={LiteButtonSecondary}
            onPress={() => open('Login')}
            size="l"
            style={styles.button}
            testID="LiteLogin"
            text={t('liteMain.guest.login')}
          />
        </View>
      </ThemeProvider>
    </RemoveInsets>
  );
}

/** The main tab for whoever isn't signed in. */
export function LiteMainNotAuthorized() {
  const { left, right } = useInsets();
  const navigation = useNavigation();
  const country = useHomeCountryAlertType();
  // Made once in the initializer and kept for the life of the screen, so the scroll handler and
  // the picture share the same live value.
  const [scrollY] = useState(() => liveMake(0));
  const [isHeroOffScreen, setIsHeroOffScreen] = useState(false);
  // There is no padding at the top, unlike on the signed-in page, so the hero reaches up beneath
  // the floating header.
  const insets = {
    paddingBottom: useLiteTabBarHeight() + SPACE.xl,
    paddingLeft: left,
    paddingRight: right,
  };
  // The header stands outside the scroll view and so stays put while the content moves.
  return (
    <>
      <LiteMainNotAuthorizedHeader isHeroOffScreen={isHeroOffScreen} />
      <BaseScrollView
        contentContainerStyle={insets}
        onScroll={({ nativeEvent }) => {
          const { y } = nativeEvent.contentOffset;
          // Goes to the live value and not to React state, which would render the whole screen
          // again as the finger moves.
          scrollY.set(y);
          // Turns true past 480 - 56 = 424, where the sections reach the top edge. React skips the
          // render while the flag keeps its value, so setting it on each scroll event costs
          // little.
          setIsHeroOffScreen(y > HERO_HEIGHT - OVERLAP);
        }}
        withRefresh
      >
        <LiteMainNotAuthorizedHero scrollY={scrollY} />
        <LiteSectionGroup style={{ marginTop: -OVERLAP }}>
          <LiteMainStatsSection />
          <LitePopularSection />
          <LiteMainAssetSection />
          <LiteMainPromoSection onCardPress={() => navigation.navigate('CryptoCardLanding')} />
          {country && <HomeCountryAlert type={country} />}
        </LiteSectionGroup>
      </BaseScrollView>
    </>
  );
}

/**
 * The hero's bottom padding includes the overlap, otherwise the sections would cover the lower
 * part of the buttons.
 */
const styles = Styles.create({
  hero: {
    alignItems: 'center',
    gap: SPACE.xl,
    height: HERO_HEIGHT,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    paddingBottom: OVERLAP + SPACE.xl,
  },
  picture: { ...Styles.absoluteFill, alignItems: 'center', paddingTop: 48 },
  image: { height: 272, width: 300 },
  protection: { bottom: 0, left: 0, position: 'absolute', right: 0, top: '55%' },
  title: { paddingHorizontal: SPACE.s, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: SPACE.s, paddingHorizontal: SPACE.s },
  button: { flex: 1 },
});
