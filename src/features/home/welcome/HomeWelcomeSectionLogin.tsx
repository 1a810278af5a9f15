/*
 * Shows a guest a row of full-width slides, each with a picture, a text and two buttons.
 * `HomeWelcomeSectionLogin` builds the list from the app's own slide and the fetched banners,
 * `Slides` pages through it, and `HomeWelcomeSectionBanner` sizes and draws one slide. The page
 * number is taken from the scroll position, so a swipe and the timer update the dots in the same
 * way. The timer stops for good once the guest touches the slides.
 */
import { useEffect, useRef, useState } from 'react';
import { type ScrollView, useWindowDimensions, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { Picture } from '#/platform/Picture';
import { reducedMotion } from '#/platform/reducedMotion';
import { touchPause } from '#/platform/touchPause';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseScrollView,
  type ButtonMember,
  ButtonPrimaryWhite,
  ButtonSimple,
  COLOR_WHITE,
  colorRaw,
  motion,
  Pressable,
  SPACE,
  StyleBreakpoint,
  Styles,
  Text,
  useInsets,
  useStyles,
} from '#/shared/designSystem';
import { envAppearance } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HOME_HEADER_HEIGHT } from '../core/homeConstants';
import { type HomeWelcomeBannerItem, homepageQuery } from '../core/homepage';
import {
  homeCapturePromoButtonClick,
  homeCapturePromoContentSwitch,
} from '../utils/analytics/homeCapture';
import { homeLinkOpen } from '../utils/homeLinkOpen';
import { ButtonSecondaryFilledWhite, HOME_TEXT_SOFT } from './onGradient';

/**
 * Counted anew from each page change, not from the start of the show.
 */
const SLIDE_TIME = 8000;
/** Until a slide that came by itself is in its place, and could be seen there. */
const TURN_TIME = 1000;
const SLIDE_HEIGHT = { least: 420, most: 566 };
/** The slides' dots, and the tab bar with the coin that stands out of it: on a low screen nothing lies beneath. */
const BELOW_SLIDE = 36 + 60 + 34;

/** A rising price over a coin, for a slide without a picture. */
function FallbackImage() {
  const white = (opacity: number) => colorRaw(255, 255, 255, opacity);
  // The view box has the proportions of the image style, 342:310 being 171:155, so the drawing
  // fills its frame without empty margins.
  return (
    <Svg height="100%" viewBox="0 0 342 310" width="100%">
      <Circle cx={171} cy={155} fill={white(0.06)} r={140} />
      <Circle cx={171} cy={155} fill={white(0.1)} r={96} />
      <Path
        d="M70 210l62-58 42 34 92-92M222 92h46v46"
        fill="none"
        stroke={COLOR_WHITE}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={14}
      />
    </Svg>
  );
}

/**
 * Both buttons and the picture go through `open`, which reports the click before following the
 * link.
 */
function HomeWelcomeSectionBanner({ item }: { item: HomeWelcomeBannerItem }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { left, right, safeArea } = useInsets();
  const insets = safeArea.top + safeArea.bottom;
  // What is left of the window after the header, the safe areas and the 36 + 60 + 34 = 130 below
  // the slide.
  const room = useWindowDimensions().height - HOME_HEADER_HEIGHT - insets - BELOW_SLIDE;
  // A room of 380 gives 420, 500 stays 500 and 700 gives 566. On a low window the slide is thus
  // taller than the room, and the page has to scroll.
  const height = Math.min(Math.max(room, SLIDE_HEIGHT.least), SLIDE_HEIGHT.most);
  const open = (link: string) => {
    homeCapturePromoButtonClick({ link, source: 'welcome' });
    homeLinkOpen(navigation, link);
  };
  const button = (Button: ButtonMember, { link, text }: HomeWelcomeBannerItem['btn']) => (
    <ButtonSimple
      Button={Button}
      onPress={() => open(link)}
      size="l"
      style={styles.button}
      testID="HomeSlideButton"
      text={text}
    />
  );
  // Null for the app's own slide, whose picture therefore cannot be pressed; its buttons carry
  // their own links.
  const { link } = item;
  // `styles.slide` comes after the computed height, so on a tablet its fixed 260 wins.
  return (
    <View style={[{ height, paddingLeft: left, paddingRight: right }, styles.slide]}>
      <Pressable
        accessibilityLabel={item.title}
        disabled={!link}
        onPress={() => link && open(link)}
        style={styles.image}
      >
        {item.image ? (
          <Picture source={item.image} style={{ height: '100%', width: '100%' }} />
        ) : (
          <FallbackImage />
        )}
      </Pressable>
      <View style={styles.content}>
        <View style={styles.texts}>
          <Text.Heading color="accentWhite" style={styles.text}>
            {item.title}
          </Text.Heading>
          <Text color={HOME_TEXT_SOFT} style={styles.text}>
            {item.description}
          </Text>
        </View>
        <View style={styles.buttons}>
          {button(ButtonPrimaryWhite, item.btn)}
          {button(ButtonSecondaryFilledWhite, item.extraBtn)}
        </View>
      </View>
    </View>
  );
}

function Slides({ items }: { items: HomeWelcomeBannerItem[] }) {
  const styles = useStyles(sheet);
  // While this is true the timer does not run, so the slides do not move on unseen.
  const isOutOfSight = useIsLazy();
  const { width } = useWindowDimensions();
  const scroll = useRef<ScrollView>(null);
  const slides = useRef<View>(null);
  const [page, setPage] = useState(0);
  // Whoever touches the slides is reading one, or about to press its button.
  const [isHeld, setIsHeld] = useState(false);
  const count = items.length;

  useEffect(() => {
    // A single slide has nowhere to go, and reduced motion leaves the turning to the guest.
    if (isHeld || isOutOfSight || count < 2 || reducedMotion()) return;
    const timer = setTimeout(() => {
      // Touches are paused before the scroll starts, so a press meant for the old slide does not
      // land on a button of the one moving in.
      touchPause(slides.current, TURN_TIME);
      // The remainder leads from the last slide back to the first: with three slides of width 390,
      // page 0 scrolls to 390 and page 2 to 0.
      scroll.current?.scrollTo({ x: ((page + 1) % count) * width });
    }, SLIDE_TIME);
    // Each dependency change clears the old timer, so a swipe or a rotation does not leave one
    // running with an outdated page or width.
    return () => clearTimeout(timer);
  }, [count, isHeld, isOutOfSight, page, width]);

  // Titles serve as keys for the slides and the dots, so they must differ from one another within
  // `items`.
  return (
    <View onTouchStart={() => setIsHeld(true)} ref={slides} testID="HomeLogin">
      <BaseScrollView
        horizontal
        onScroll={({ nativeEvent }) => {
          // The page changes halfway: at a width of 390, an offset of 190 still gives 0 and 200
          // gives 1.
          const index = Math.round(nativeEvent.contentOffset.x / width);
          // Turns made by the timer are not reported, since it runs just while nobody has touched
          // the slides. Comparing with the current page keeps the many scroll events of one swipe
          // from each being reported.
          if (index !== page && isHeld) homeCapturePromoContentSwitch({ index });
          setPage(index);
        }}
        pagingEnabled
        ref={scroll}
      >
        {items.map((item) => (
          <View key={item.title} style={{ width }}>
            <HomeWelcomeSectionBanner item={item} />
          </View>
        ))}
      </BaseScrollView>
      <View aria-hidden style={styles.dots}>
        {count > 1 &&
          items.map(({ title }, index) => (
            <View key={title} style={[styles.dot, index === page && styles.dotActive]} />
          ))}
      </View>
    </View>
  );
}

/** Invites a guest to open an account. */
export function HomeWelcomeSectionLogin() {
  // Empty while the query is loading or has failed, so the guest sees the app's own slide
  // meanwhile.
  const banners = useQuery(homepageQuery()).data?.banners ?? [];
  const own: HomeWelcomeBannerItem = {
    title: t('home.login.title'),
    description: t('home.login.description'),
    link: null,
    btn: { link: 'register', text: t('home.login.register') },
    extraBtn: { link: 'login', text: t('home.login.login') },
  };
  // No banners give the own slide alone. Three banners give four slides with the own one first if
  // the setting asks for it, and otherwise just the three.
  const hasOwn = banners.length === 0 || envAppearance().showDefaultHeroBanner;
  return <Slides items={hasOwn ? [own, ...banners] : banners} />;
}

/**
 * On a phone the texts have a fixed height of 130 and are aligned to its end, so the buttons stay
 * in the same place from slide to slide however long the text is.
 */
const sheet = Styles.create(({ bp }) => {
  const isTablet = bp === StyleBreakpoint.Tablet;
  // `dotActive` changes just the opacity and the width, the two properties the dot animates, so
  // the mark grows from 6 to 16 as the page changes.
  return {
    slide: {
      alignItems: 'center',
      flexDirection: isTablet ? 'row' : 'column',
      gap: isTablet ? SPACE.xxl : 0,
      ...(isTablet && { height: 260 }),
      justifyContent: isTablet ? 'center' : 'flex-end',
      overflow: 'hidden',
    },
    image: {
      aspectRatio: 171 / 155,
      ...(isTablet ? { height: 240 } : { flex: 1, maxHeight: 340, maxWidth: '100%' }),
    },
    content: {
      gap: SPACE.xl,
      ...(isTablet ? { flex: 1, maxWidth: 350 } : { alignSelf: 'stretch' }),
    },
    texts: { gap: SPACE.s, height: isTablet ? undefined : 130, justifyContent: 'flex-end' },
    text: { textAlign: isTablet ? 'left' : 'center' },
    buttons: { flexDirection: 'row', gap: SPACE.s },
    button: isTablet ? {} : { flex: 1 },
    dots: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: 6,
      height: 36,
      justifyContent: 'center',
    },
    dot: motion({
      backgroundColor: COLOR_WHITE,
      borderRadius: 3,
      height: 6,
      opacity: 0.4,
      transitionDuration: '200ms',
      transitionProperty: 'opacity, width',
      width: 6,
    }),
    dotActive: { opacity: 1, width: 16 },
  } as const;
});
