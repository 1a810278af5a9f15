/*
 * Builds the card that offers to freeze a rate: a candle chart that draws itself, a snowflake over
 * it, the texts, and buttons that lead to RfqFreeze or open the info modal. The chart is
 * decoration made from a fixed list, and its candles, marker, arrow and tag are all placed in one
 * coordinate space of 566.38 by 401. A single progress value from 0 to 1 drives both its reveal
 * and its growth, and the details fade in after it has ended. Since the chart is positioned
 * absolutely, a spacer of fixed height keeps the texts below it.
 */
import Info from 'lucide-react-native/icons/info';
import Snowflake from 'lucide-react-native/icons/snowflake';
import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { G, Path, Rect, Svg } from 'react-native-svg';
import { rfqInfoModalPresent } from '#/features/rfq/components/RfqPaymentAmountCard';
import {
  BadgeNeon,
  BadgeSimple,
  ButtonIcon,
  ButtonPrimaryWhite,
  ButtonSimple,
  backgroundImageStyle,
  COLOR_WHITE,
  Icon,
  motion,
  SPACE,
  Styles,
  Text,
  useInsets,
  useLiveStyle,
  useLiveTiming,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HOME_HEADER_HEIGHT, HOME_OFFER_HEIGHT } from '../core/homeConstants';
import { ButtonSecondaryFilledWhite } from './onGradient';

const RFQ_CHART_WIDTH = 566.38;
const RFQ_CHART_HEIGHT = 401;
/**
 * The share of its full height at which the chart starts to grow.
 */
const RFQ_CHART_GROW_FROM = 0.55;
const CONTENT_TOP = 26;
/**
 * Lifts the frame to 26 - 49 = -23, a little above the content box.
 */
const CHART_LIFT = 49;
/**
 * Has to clear the candles. The texts start at 26 + 289 = 315, while the lowest wick ends at 336
 * in the chart, which is 313 in the content after the lift.
 */
const CHART_GAP = 289;
const LOGO_TOP = 106;
/**
 * Centred on the last candle at full strength: 451 + 4.5 = 455.5 is the x of candle 22, and 230 +
 * 4.5 = 234.5 sits at its close of 235. Moving the candles means moving this as well.
 */
const MARKER = { left: 451, size: 9, top: 230 };

/** Where the price closes in each period: it dips to the marker, where the rate is frozen. */
const CLOSES = [
  318, 306, 312, 292, 298, 280, 286, 296, 272, 258, 266, 250, 262, 244, 226, 238, 218, 204, 214,
  228, 220, 240, 235, 206, 178, 186, 142, 104,
];
const CANDLE_STEP = 20;
/**
 * Index of the last candle drawn at full strength; the five after it are faded to 0.3.
 */
const FROZEN_AT = 22;

function Candles() {
  const { color } = useTheme();
  return (
    <Svg height={RFQ_CHART_HEIGHT} width={RFQ_CHART_WIDTH}>
      {CLOSES.map((close, index) => {
        // A candle opens where the previous one closed. The first has no predecessor and opens 10
        // lower on the screen, at 328, so it counts as a rise.
        const open = CLOSES[index - 1] ?? close + 10;
        const x = 15.5 + index * CANDLE_STEP;
        // Closes are SVG coordinates, which grow downwards, so a smaller number is a higher price:
        // going from 318 to 306 is a rise and gets the buy colour.
        const fill = close < open ? color.candleBuy : color.candleSell;
        // SVG rectangles need a top edge and a positive height whichever way the price went. For
        // 318 to 306 the body runs from 306 with height 12, and the wick reaches 8 beyond it at
        // both ends, from 298 to 326.
        const [top, height] = [Math.min(open, close), Math.abs(open - close)];
        return (
          <G fill={fill} key={x} opacity={index > FROZEN_AT ? 0.3 : 1}>
            <Rect height={height + 16} width={1.5} x={x - 0.75} y={top - 8} />
            <Rect height={height} rx={2} width={10} x={x - 5} y={top} />
          </G>
        );
      })}
    </Svg>
  );
}

function RfqChartTag() {
  return (
    <View style={useStyles(sheet).tag}>
      <BadgeSimple Badge={BadgeNeon} text={t('rfq.home.guest.badge.title')} />
      <Text style={{ textAlign: 'center' }} variant="body-xs">
        {t('rfq.home.guest.badge.subtitle')}
      </Text>
    </View>
  );
}

/** Draws itself from left to right while it grows, and keeps its growing edge in view. */
function RfqChart() {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const [stage, setStage] = useState<'start' | 'drawing' | 'drawn'>('start');
  // The first render aims at 0 and this effect then moves the target to 1, which gives the timing
  // a distance to run.
  useEffect(() => setStage('drawing'), []);
  // Both conditions are needed: the end of a timing counts only if the drawing had begun and
  // progress really reached 1. Otherwise the details could appear over an unfinished chart.
  const progress = useLiveTiming(stage === 'start' ? 0 : 1, 1500, () =>
    setStage((now) => (now === 'drawing' && progress.get() === 1 ? 'drawn' : now)),
  );
  const frame = useRef<View>(null);
  const drawing = useRef<View>(null);
  const settled = Math.min(0, width - RFQ_CHART_WIDTH - SPACE.s);

  useLiveStyle(frame, progress, (share) => {
    const revealed = RFQ_CHART_WIDTH * share;
    // While the revealed part fits the window the frame stays put; after that it slides left by
    // the excess. In a window 400 wide, half the chart is 283 and does not move it, while 90% is
    // about 510 and shifts it by -110, so the growing edge stays at 400.
    const shift = Math.min(0, Math.max(settled, width - revealed));
    return { transform: `translateX(${shift}px)`, width: `${revealed}px` };
  });
  useLiveStyle(drawing, progress, (share) => {
    const grown = RFQ_CHART_GROW_FROM + (1 - RFQ_CHART_GROW_FROM) * share;
    // scaleY works around the middle, so the translation lowers the drawing by half of the missing
    // height to hold its bottom edge still. At the start 45% is missing and the shift is 401 *
    // 0.45 / 2, about 90; at the end it is 0.
    return { transform: `translateY(${(RFQ_CHART_HEIGHT * (1 - grown)) / 2}px) scaleY(${grown})` };
  });

  // A window wider than the chart gets it centred, a narrower one starts it at 0. The details lie
  // inside the frame, so they travel with the candles, but outside the scaled view, so the growth
  // does not distort them.
  return (
    <View
      aria-hidden
      ref={frame}
      style={[styles.frame, { left: Math.max(0, (width - RFQ_CHART_WIDTH) / 2) }]}
    >
      <View ref={drawing} style={styles.drawing}>
        <Candles />
      </View>
      <View style={[styles.drawing, styles.details, stage === 'drawn' && { opacity: 1 }]}>
        <View style={styles.marker} />
        <Svg height={46} style={styles.arrow} width={41}>
          <Path
            d="M8 1L1 5l6 5M2 5c20 0 34 14 36 36"
            fill="none"
            stroke={COLOR_WHITE}
            strokeLinecap="round"
          />
        </Svg>
        <RfqChartTag />
      </View>
    </View>
  );
}

function RfqHomeSteps() {
  return (
    <ButtonIcon
      accessibilityLabel={t('rfq.home.how')}
      Button={ButtonSecondaryFilledWhite}
      Icon={Info}
      onPress={rfqInfoModalPresent}
      size="l"
      testID="RfqHomeInfo"
    />
  );
}

/** Offers those whom a campaign has brought to freeze a rate. */
export function RfqHomeOffer() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const header = HOME_HEADER_HEIGHT + useInsets().safeArea.top;
  // The negative margin pulls the card up behind the header and the equal padding pushes the
  // content back down. Both must use the same value, or the content would shift.
  return (
    <View style={[styles.card, { marginTop: -header, paddingTop: header }]} testID="RfqHomeOffer">
      <View style={styles.frost} />
      <View style={styles.content}>
        <RfqChart />
        <View style={styles.logo}>
          <Icon color="accentBlue" Icon={Snowflake} size={72} />
        </View>
        <View style={{ height: CHART_GAP }} />
        <Text.Heading style={styles.text}>{t('rfq.home.title')}</Text.Heading>
        <Text style={[styles.text, { marginTop: SPACE.s }]}>{t('rfq.home.subtitle')}</Text>
        <View style={styles.actions}>
          <ButtonSimple
            Button={ButtonPrimaryWhite}
            onPress={() => navigation.navigate('RfqFreeze')}
            size="l"
            style={{ flex: 1 }}
            testID="RfqHomeFreeze"
            text={t('rfq.home.action')}
          />
          <RfqHomeSteps />
        </View>
      </View>
    </View>
  );
}

/**
 * Marker, arrow and tag use the chart's own coordinates, not those of the card. The arrow's tip
 * lands near 467, 236, just right of the marker, whose edge is at 460.
 */
const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.bgLayer1, overflow: 'hidden' },
  frost: {
    ...Styles.absoluteFill,
    ...backgroundImageStyle(
      `radial-gradient(circle at 50% 32%, ${theme.color.accentBlueA20}, transparent 60%)`,
    ),
  },
  content: {
    minHeight: HOME_OFFER_HEIGHT,
    paddingBottom: SPACE.xl,
    paddingHorizontal: SPACE.l,
    paddingTop: CONTENT_TOP,
  },
  frame: {
    height: RFQ_CHART_HEIGHT,
    overflow: 'hidden',
    position: 'absolute',
    top: CONTENT_TOP - CHART_LIFT,
  },
  drawing: { height: RFQ_CHART_HEIGHT, position: 'absolute', width: RFQ_CHART_WIDTH },
  details: motion({ opacity: 0, transitionDuration: '400ms', transitionProperty: 'opacity' }),
  marker: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.accentWhite,
    borderRadius: MARKER.size / 2,
    borderWidth: 1,
    height: MARKER.size,
    left: MARKER.left,
    position: 'absolute',
    top: MARKER.top,
    width: MARKER.size,
  },
  arrow: { left: 466, opacity: 0.4, position: 'absolute', top: 230.82 },
  tag: {
    alignItems: 'center',
    gap: SPACE.xs,
    left: 439.66,
    maxWidth: 127,
    position: 'absolute',
    top: 270.86,
    transform: [{ rotate: '-7.66deg' }],
  },
  logo: {
    alignItems: 'center',
    alignSelf: 'center',
    height: 101.68,
    position: 'absolute',
    top: LOGO_TOP - CONTENT_TOP,
    width: 125.34,
  },
  text: { textAlign: 'center' },
  actions: {
    alignSelf: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    marginTop: SPACE.l,
    maxWidth: 400,
    width: '100%',
  },
}));
