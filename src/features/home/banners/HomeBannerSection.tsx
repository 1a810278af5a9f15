/*
 * Shows the home page's banners as a stack of cards that is turned by swipe, wheel or button, with
 * a greeting card behind the last banner. HomeBanners loads the products and picks between the
 * skeleton, nothing and the section. The section keeps two records of where the stack is: the
 * settled page in React state, and a live place that follows the finger and may lie between pages.
 * Each card derives its style from its distance to that place. Every turn goes through one
 * function, which brings both records together again.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, useWindowDimensions, View } from 'react-native';
import { highlightsLinkIs } from '#/features/highlights/core/highlightsLinkIs';
import { Picture } from '#/platform/Picture';
import { reducedMotion } from '#/platform/reducedMotion';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  BoneText,
  ButtonIcon,
  ButtonSecondary,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  StyleBreakpoint,
  Styles,
  Text,
  useLiveStyle,
  useSlide,
  useStyleBreakpoint,
  useStyles,
  useTheme,
  useWheelTurn,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type Live, liveMake } from '#/shared/other/core/live';
import { HOME_BANNERS_HEIGHT } from '../core/homeConstants';
import { type HomeBannerItem, homepageQuery } from '../core/homepage';
import {
  homeCaptureActivityCardClick,
  homeCapturePromoContentSwitch,
} from '../utils/analytics/homeCapture';
import { homeLinkOpen } from '../utils/homeLinkOpen';
import { HomeBannerLast, homeLastBannerGetRandom } from './homeLastBanner';
import { horizontalStackLayout } from './horizontalStackLayout';

/**
 * The stack has this fixed height because its cards are positioned absolutely and give it none of
 * their own.
 */
const CARD_HEIGHT = 244;
/** The share of the width that a swipe must cover to turn the page. */
const TURN = 0.12;
const SETTLE = 'transform 280ms ease-out, opacity 280ms ease-out, background-color 280ms ease-out';

/**
 * The counter starts at one and leaves out the greeting: three products read 1 / 3 to 3 / 3.
 */
function HomeBanner({
  bannersLength,
  index,
  item,
}: {
  bannersLength: number;
  index: number;
  item: HomeBannerItem;
}) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.banner}>
      <Picture source={item.image} style={styles.image} />
      <View style={styles.texts}>
        <Text color="textHint" variant="body-s">{`${index + 1} / ${bannersLength}`}</Text>
        <Text variant="h4">{item.title}</Text>
        <Text>{item.description}</Text>
      </View>
    </View>
  );
}

/**
 * The position is counted in pages, from 0 for the first banner to products.length for the
 * greeting. It is a fraction during a drag: 1.25 is a quarter of the way from the second card to
 * the third.
 */
type Place = { isDragged: boolean; position: number };

type CardProps = { children: ReactNode; index: number; isFront: boolean; place: Live<Place> };

function Card({ children, index, isFront, place }: CardProps) {
  const styles = useStyles(sheet);
  const card = useRef<View>(null);
  const content = useRef<View>(null);
  // The same interval sets how far the next card peeks out and, halved, the gap kept at the right
  // edge of every card.
  const stackInterval = useStyleBreakpoint() === StyleBreakpoint.Tablet ? 28 : 18;
  const layout = horizontalStackLayout({
    moveSize: useWindowDimensions().width,
    stackInterval,
    theme: useTheme(),
  });
  // A transition during the drag would make the card trail behind the finger. It is on only once
  // the finger lets go, and stays off for those who prefer reduced motion.
  const transitionOf = (isDragged: boolean) => (isDragged || reducedMotion() ? 'none' : SETTLE);
  // Zero is the front card, positive distances lie behind it and negative ones have been swiped
  // away.
  useLiveStyle(card, place, ({ isDragged, position }) => ({
    ...layout(index - position),
    transition: transitionOf(isDragged),
  }));
  // Only the content fades, so the next card peeks out as an empty sheet. Halfway through a turn
  // its content is at 0.5. Cards further back get a negative number, which CSS treats as 0.
  useLiveStyle(content, place, ({ isDragged, position }) => ({
    opacity: String(1 - Math.max(index - position, 0)),
    transition: transitionOf(isDragged),
  }));
  // All cards stay mounted, so those not in front are hidden from screen readers.
  return (
    <View aria-hidden={!isFront} ref={card} style={[styles.card, { right: stackInterval / 2 }]}>
      <View ref={content} style={{ flex: 1 }}>
        {children}
      </View>
    </View>
  );
}

function HomeBannerSection({ products }: { products: HomeBannerItem[] }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const [page, setPage] = useState(0);
  const [last, setLast] = useState(() => homeLastBannerGetRandom());
  // Held in state for its initializer alone: the object is created once and stays the same for all
  // cards, and no setter is kept because changes go through place.set.
  const [place] = useState(() => liveMake<Place>({ isDragged: false, position: 0 }));
  /** Where the slide began. It outlives the slide, whose end the browser follows with a click. */
  const startX = useRef<number>(undefined);

  // Settles the stack on a page. The range ends at products.length, not one less, because the
  // greeting has an index of its own: three products give pages 0 to 3.
  const turn = (to: number) => {
    const index = Math.min(Math.max(to, 0), products.length);
    // A swipe that falls back to its own page is not a switch and is not reported.
    if (index !== page) homeCapturePromoContentSwitch({ index });
    // Going back from the greeting to the start draws another greeting for the next visit,
    // different from the current one.
    if (index === 0 && page === products.length) setLast(homeLastBannerGetRandom(last));
    setPage(index);
    // Needed even when the page stays the same: it ends the drag and lets the cards glide back
    // from where the finger left them.
    place.set({ isDragged: false, position: index });
  };
  const slide = useSlide({
    onMove: ({ x }) => {
      // The first move of a drag finds the place at rest, and that marks the starting point.
      if (!place.get().isDragged) startX.current = x;
      // Moving left goes forward. On page 1 with a width of 400, going from 300 to 200 gives 1 +
      // 100 / 400 = 1.25.
      const position = page + ((startX.current ?? x) - x) / width;
      place.set({ isDragged: true, position: Math.min(Math.max(position, 0), products.length) });
    },
    onEnd: () => {
      // The move above, 0.25, passes the threshold of 0.12 and turns one page; a move of 0.1
      // returns. However long the swipe, only its sign counts, so it never skips a card.
      const moved = place.get().position - page;
      turn(Math.abs(moved) < TURN ? page : page + Math.sign(moved));
      // The delay lets the click that follows the slide reach the press handler while startX is
      // still set. Cleared at once, the end of a swipe would open the banner.
      setTimeout(() => {
        startX.current = undefined;
      });
    },
  });

  const box = useWheelTurn((step) => turn(page + step));

  // Opens the banner in front, whichever part of the stack was pressed.
  const open = (event: GestureResponderEvent) => {
    // Still set means that this press is the tail of a slide.
    if (startX.current !== undefined) return;
    const link = products[page]?.link;
    // The greeting has no product and so no link; pressing it leads back to the first banner.
    if (!link) return turn(0);
    homeCaptureActivityCardClick({ link });
    // The point of the press goes along to the Highlights screen; other links don't need it.
    const { pageX: originX, pageY: originY } = event.nativeEvent;
    if (highlightsLinkIs(link)) navigation.navigate('Highlights', { originX, originY });
    else homeLinkOpen(navigation, link);
  };

  return (
    <View ref={box} style={styles.box}>
      <Pressable
        onPress={open}
        pressIndication={null}
        ref={slide}
        style={styles.stack}
        testID="HomeBanners"
      >
        {[...products, undefined].map((item, index) => (
          <Card index={index} isFront={index === page} key={item?.link ?? 'last'} place={place}>
            {item ? (
              <HomeBanner bannersLength={products.length} index={index} item={item} />
            ) : (
              <HomeBannerLast banner={last} />
            )}
          </Card>
        ))}
      </Pressable>
      {page < products.length && (
        <ButtonIcon
          accessibilityLabel={t('home.banners.next')}
          Button={ButtonSecondary}
          Icon={ChevronRight}
          onPress={() => turn(page + 1)}
          size="s"
          style={styles.next}
          testID="HomeBannersNext"
        />
      )}
    </View>
  );
}

/**
 * Uses the same box, image and text styles as the real section, so the page doesn't jump when the
 * banners arrive.
 */
function HomeBannerSectionSkeleton() {
  const styles = useStyles(sheet);
  return (
    <Skeleton style={[styles.box, styles.skeleton]}>
      <BaseBone style={[styles.image, { borderRadius: RADIUS.l }]} />
      <View style={styles.texts}>
        <BoneText size="l" style={{ width: '80%' }} />
        <BoneText />
        <BoneText style={{ width: '60%' }} />
      </View>
    </Skeleton>
  );
}

/** Banners only advertise: when they can't be had, their place closes. */
export function HomeBanners() {
  const { data, isLoading } = useQuery(homepageQuery());
  // Data is checked first, so banners already at hand stay in view whatever the state of the
  // query.
  if (!data) return isLoading ? <HomeBannerSectionSkeleton /> : null;
  const products = data.products ?? [];
  // A different number of products remounts the section and starts it from the first banner.
  // Otherwise the page and the place could point beyond the new end.
  return <HomeBannerSection key={products.length} products={products} />;
}

const sheet = Styles.create(({ theme }) => ({
  box: { height: HOME_BANNERS_HEIGHT },
  stack: { height: CARD_HEIGHT, overflow: 'visible' },
  card: {
    ...theme.shadow.s,
    borderRadius: RADIUS.l,
    bottom: 0,
    left: 0,
    padding: SPACE.l,
    position: 'absolute',
    top: 0,
  },
  banner: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: SPACE.l },
  image: { aspectRatio: 1, maxWidth: 212, width: '45%' },
  texts: { flex: 1, gap: SPACE.xs },
  next: { bottom: SPACE.l, position: 'absolute', right: SPACE.xl },
  skeleton: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.l,
    padding: SPACE.l,
  },
}));
