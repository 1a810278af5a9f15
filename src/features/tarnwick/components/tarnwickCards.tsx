/*
 * Draws the campaign's promo cards in a large and a compact form, with a wrapper that decides
 * whether a card appears at all. The card components don't check visibility themselves, so a
 * caller has to put them inside the placement. Each card passes its location to both of its
 * buttons, and that value goes into the analytics event. Opening records a click and navigates to
 * the campaign screen. Hiding records a close and sets the shared store flag that the placement
 * reads, so one press removes the card from every mounted placement.
 */
import Pickaxe from 'lucide-react-native/icons/pickaxe';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonSimple,
  buttonPrimaryVariant,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type TarnwickCapturePromoLocation,
  tarnwickCapturePromoClick,
  tarnwickCapturePromoClose,
} from '../core/tarnwickCapture';
import { tarnwickPromoStoreActions, useTarnwickPromoIsVisible } from '../core/tarnwickPromo';
import { TARNWICK_PAGE_TOP_COLOR } from '../core/tarnwickRules';

const GOLD = '#E9BC57';
const HIDE_SIZE = 22;
/**
 * The button sticks out 7 points past the card's top and right edges, so 22 - 7 = 15 points of it
 * lie over the card.
 */
const HIDE_OVERHANG = 7;
/**
 * Extra touch area on each side: 22 + 2 * 11 makes a target 44 points across, while the drawn
 * circle stays small.
 */
const HIDE_REACH = 11;

const TarnwickButtonPrimary = buttonPrimaryVariant('TarnwickButtonPrimary', ({ color }) => ({
  backgroundColor: color.buttonPrimary,
  backgroundColorPressed: color.buttonPrimaryClick,
  contentColor: color.accentBlack,
}));

type Placed = { location: TarnwickCapturePromoLocation; testID: string };
type CardProps = Placed & { text: string };

/**
 * Takes the navigation object as an argument because a plain function can't call the hook; the
 * button that uses it does so during render.
 */
function tarnwickOpen(
  navigation: ReturnType<typeof useNavigation>,
  location: TarnwickCapturePromoLocation,
): void {
  tarnwickCapturePromoClick(location);
  navigation.navigate('Tarnwick');
}

/** Shows its card only to those whom the campaign is for. */
export function TarnwickPromoPlacement(props: {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  // When hidden it renders nothing, not an empty view, so the margins passed in `style` take no
  // space on the host screen.
  return useTarnwickPromoIsVisible() ? <View {...props} /> : null;
}

function TarnwickPromoHideButton({ location, testID }: Placed) {
  const styles = useStyles(sheet);
  // The event is sent first, while the card is still mounted; the store change then makes the
  // placement return null and unmounts this button with it.
  const hide = () => {
    tarnwickCapturePromoClose(location);
    tarnwickPromoStoreActions().hide();
  };
  return (
    <Pressable
      accessibilityLabel={t('tarnwick.promo.hide')}
      accessibilityRole="button"
      hitSlop={HIDE_REACH}
      onPress={hide}
      style={styles.hide}
      testID={testID}
    >
      <Icon color="accentBrownA40" Icon={X} size={12} />
    </Pressable>
  );
}

function Emblem({ size }: { size: number }) {
  const styles = useStyles(sheet);
  // The pickaxe takes 55% of the disc: 76 gives an icon of about 42 points, 32 one of about 18. It
  // has the card's own background colour, so it looks cut out of the gold.
  return (
    <View style={[styles.emblem, { height: size, width: size }]}>
      <Icon color={TARNWICK_PAGE_TOP_COLOR} Icon={Pickaxe} size={size * 0.55} />
    </View>
  );
}

/**
 * The test id is built from the card's, so `TarnwickProductsCard` gives
 * `TarnwickProductsCard/open`, next to `/hide` for the other button.
 */
function PlayButton({ location, size, testID }: Placed & { size: 'xs' | 's' }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={TarnwickButtonPrimary}
      onPress={() => tarnwickOpen(navigation, location)}
      size={size}
      testID={`${testID}/open`}
      text={t('tarnwick.promo.button')}
    />
  );
}

export function TarnwickPromoHeroCard({ location, testID, text }: CardProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, styles.hero]} testID={testID}>
      <View style={styles.words}>
        <Text color={GOLD} variant="h3">
          {t('tarnwick.promo.title')}
        </Text>
        <Text color="accentWhite" style={styles.text}>
          {text}
        </Text>
        <PlayButton location={location} size="s" testID={testID} />
      </View>
      <Emblem size={76} />
      <TarnwickPromoHideButton location={location} testID={`${testID}/hide`} />
    </View>
  );
}

export function TarnwickPromoCompactCard({ location, testID, text }: CardProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card} testID={testID}>
      <Emblem size={32} />
      <Text color="accentWhite" style={styles.words} variant="body-s">
        {text}
      </Text>
      <PlayButton location={location} size="xs" testID={testID} />
      <TarnwickPromoHideButton location={location} testID={`${testID}/hide`} />
    </View>
  );
}

/**
 * `hero` only overrides paddings of `card`, so it has to follow it in the style array. `words` has
 * `flex: 1` to take the width that the emblem and buttons leave, which makes long text wrap.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: TARNWICK_PAGE_TOP_COLOR,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingLeft: SPACE.m,
    paddingRight: SPACE.xl,
    paddingVertical: SPACE.m,
  },
  hero: { paddingLeft: SPACE.l, paddingVertical: SPACE.l },
  words: { alignItems: 'flex-start', flex: 1, gap: SPACE.xs },
  text: { marginBottom: SPACE.s },
  emblem: {
    alignItems: 'center',
    backgroundColor: GOLD,
    borderRadius: RADIUS.pill,
    justifyContent: 'center',
  },
  hide: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderColor: color.accentBrownA40,
    borderRadius: HIDE_SIZE / 2,
    borderWidth: 1,
    height: HIDE_SIZE,
    justifyContent: 'center',
    position: 'absolute',
    right: -HIDE_OVERHANG,
    top: -HIDE_OVERHANG,
    width: HIDE_SIZE,
  },
}));
