/*
 * Draws the landing page's upper parts: a vector illustration with a heading, a horizontal
 * carousel of benefits and a list of questions. The texts are looked up by translation keys, which
 * for the carousel and the questions are built from ids. The illustration is laid out from
 * coordinate constants in a 400 by 373 view box, and the styles at the end keep the same
 * proportions.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import ChartLine from 'lucide-react-native/icons/chart-line';
import Percent from 'lucide-react-native/icons/percent';
import { useId } from 'react';
import {
  ScrollView,
  type StyleProp,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import {
  AccordionSimple,
  Card,
  type Color,
  type IconDrawing,
  IconFramed,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useInsets,
  useTheme,
} from '#/shared/designSystem';
import { envAffiliate } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';

type Styled = { style?: StyleProp<ViewStyle> };

/**
 * Coordinates are in view box units: 200 is half of the 400 width, and 186 about half of the 373
 * height. The rings, the dotted lines and the large figure all start from this point.
 */
const CENTRE = { x: 200, y: 186 };
/**
 * The colour doubles as the React key in Illustration, so each entry needs its own.
 */
const FOLLOWERS = [
  { x: 96, y: 92, scale: 1, color: '#38bdf8' },
  { x: 232, y: 58, scale: 0.75, color: '#facc15' },
  { x: 330, y: 138, scale: 1.05, color: '#fb7185' },
  { x: 292, y: 296, scale: 0.9, color: '#2dd4bf' },
  { x: 140, y: 310, scale: 0.7, color: '#e879f9' },
  { x: 62, y: 222, scale: 0.85, color: '#fb923c' },
];

/**
 * The figure is drawn around the origin, then scaled, then moved, so x and y are the middle of its
 * disc whatever the scale. A scale of 0.75 makes the disc's radius 22.5, and the central 1.75
 * makes it 52.5.
 */
function Person({ color, scale, x, y }: (typeof FOLLOWERS)[number]) {
  return (
    <G transform={`translate(${x} ${y}) scale(${scale})`}>
      <Circle fill={color} r={30} />
      <Circle cy={-7} fill="#1e1b4b" r={8.5} />
      <Path d="M-15 16a15 12 0 0 1 30 0z" fill="#1e1b4b" />
    </G>
  );
}

/** One person, and the audience around them. */
function Illustration() {
  // The gradient is referenced by id, and a generated one keeps two drawings on the same web page
  // from picking up each other's.
  const id = useId();
  // Later shapes cover earlier ones, so the order matters: background, rings and lines, followers,
  // then the centre. The discs hide the ends of the lines. One path holds all the lines, such as
  // "M200 186L96 92" for the first follower, and its round caps turn the short dashes into dots.
  return (
    <Svg height="100%" viewBox="0 0 400 373" width="100%">
      <Defs>
        <LinearGradient id={id} x2={1} y2={1}>
          <Stop offset={0} stopColor="#1e1b4b" />
          <Stop offset={1} stopColor="#4338ca" />
        </LinearGradient>
      </Defs>
      <Rect fill={`url(#${id})`} height={373} width={400} />
      <G fill="none" stroke="#fff">
        {[84, 138, 196].map((radius) => (
          <Circle cx={CENTRE.x} cy={CENTRE.y} key={radius} r={radius} strokeOpacity={0.12} />
        ))}
        <Path
          d={FOLLOWERS.map(({ x, y }) => `M${CENTRE.x} ${CENTRE.y}L${x} ${y}`).join('')}
          strokeDasharray="1 8"
          strokeLinecap="round"
          strokeOpacity={0.6}
          strokeWidth={2.5}
        />
      </G>
      {FOLLOWERS.map((follower) => (
        <Person {...follower} key={follower.color} />
      ))}
      <Person {...CENTRE} color="#bef264" scale={1.75} />
    </Svg>
  );
}

export function AffiliateTopSection({ style }: Styled) {
  return (
    <Screen.TopSection style={[{ gap: SPACE.s }, style]}>
      <View aria-hidden style={styles.illustration}>
        <Illustration />
      </View>
      <Text.Heading>{t('affiliateProgram.topSection.title')}</Text.Heading>
      <Text>{t('affiliateProgram.topSection.description')}</Text>
    </Screen.TopSection>
  );
}

type AffiliateCarouselItemProps = Styled & {
  title: string;
  firstDesc: string;
  secondDesc: string;
  Icon: IconDrawing;
  iconColor: Color;
  isSmallSize?: boolean;
  testID?: string;
};

function AffiliateCarouselItem(props: AffiliateCarouselItemProps) {
  // isSmallSize changes only the text variants; the card keeps its size.
  const { firstDesc, Icon, iconColor, isSmallSize, secondDesc, style, testID, title } = props;
  const { shadow } = useTheme();
  const variant = isSmallSize ? 'body-s' : 'body';
  return (
    <Card style={[styles.item, shadow.s, style]} testID={testID}>
      <IconFramed color={iconColor} Icon={Icon} />
      <Text variant={isSmallSize ? 'h4' : 'h4-marketing'}>{title}</Text>
      <Text variant={variant}>{firstDesc}</Text>
      <Text variant={variant}>{secondDesc}</Text>
    </Card>
  );
}

/**
 * Each id needs title, first and second texts under affiliateProgram.carousel, and also names the
 * card's testID. The other fields are spread into the card as props.
 */
const BENEFITS = [
  { id: 'share', Icon: Percent, iconColor: 'accentBlue' },
  { id: 'payouts', Icon: CalendarCheck, iconColor: 'accentGreen' },
  { id: 'campaigns', Icon: ChartLine, iconColor: 'accentViolet' },
];
/**
 * Windows strictly below this width get the smaller text: 374 does, 375 doesn't.
 */
const NARROW_WIDTH = 375;

export function AffiliateCarousel() {
  const { left, right } = useInsets();
  const { width } = useWindowDimensions();
  // The negative margins stretch the scroller over the side insets, and equal padding inside
  // brings the first and last cards back in line. With a left inset of 16, the margin is -16 and
  // the padding 16. Changing one without the other would shift the cards.
  return (
    <ScrollView
      contentContainerStyle={[styles.items, { paddingLeft: left, paddingRight: right }]}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.carousel, { marginLeft: -left, marginRight: -right }]}
      tabIndex={0}
    >
      {BENEFITS.map(({ id, ...icon }) => (
        <AffiliateCarouselItem
          {...icon}
          firstDesc={t(`affiliateProgram.carousel.${id}.first`)}
          isSmallSize={width < NARROW_WIDTH}
          key={id}
          secondDesc={t(`affiliateProgram.carousel.${id}.second`)}
          style={styles.stop}
          testID={`AffiliateBenefit-${id}`}
          title={t(`affiliateProgram.carousel.${id}.title`)}
        />
      ))}
    </ScrollView>
  );
}

/**
 * The environment decides which questions appear and in what order. Each id needs a title and a
 * description under affiliateProgram.faq.
 */
export function AffiliateFaq({ style }: Styled) {
  return (
    <View style={[{ gap: SPACE.s }, style]}>
      <Text variant="h3">{t('affiliateProgram.faq.title')}</Text>
      {envAffiliate().faq.map((id) => (
        <AccordionSimple
          key={id}
          testID={`AffiliateFaq-${id}`}
          text={t(`affiliateProgram.faq.${id}.description`)}
          title={t(`affiliateProgram.faq.${id}.title`)}
        />
      ))}
    </View>
  );
}

/**
 * The aspect ratio repeats the illustration's view box, so the drawing fills its frame without
 * bars; change both together. The scroll snap properties are web CSS that ViewStyle doesn't list,
 * hence the casts.
 */
const styles = Styles.create({
  illustration: {
    alignSelf: 'center',
    aspectRatio: 400 / 373,
    borderRadius: RADIUS.l,
    marginBottom: SPACE.s,
    maxWidth: 400,
    overflow: 'hidden',
    width: '100%',
  },
  carousel: { flexGrow: 0, flexShrink: 0, scrollSnapType: 'x mandatory' } as ViewStyle,
  items: { gap: SPACE.m, paddingVertical: SPACE.xs },
  stop: { scrollSnapAlign: 'center', width: 280 } as ViewStyle,
  item: { minHeight: 200 },
});
