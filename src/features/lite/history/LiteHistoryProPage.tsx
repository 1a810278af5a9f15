/*
 * Shows a drawn phone, a heading, a text and one button that leads out of the lite history. The
 * picture is plain SVG: tables of numbers become path strings, and the theme gives the colours. A
 * press first reports the click and then opens the pro target through the navigation. The page
 * keeps no state of its own and asks for no data.
 */
import { View } from 'react-native';
import { Path, Rect } from 'react-native-svg';
import { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import {
  ButtonSimple,
  Drawing,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { liteCaptureHistoryProductClick } from './core/liteHistoryFeedCapture';
import { LiteHistoryProTargetType, liteHistoryProOpen } from './liteHistoryProOpen';

/**
 * The drawing's own units, in which its coordinates are written. The sheet takes the proportions
 * and the greatest width from here too, so a change alone would crop or shift the picture.
 */
const SIZE = { height: 328, width: 283 };

/** [left, top, height, from where the wick begins, its length]; the rising ones first. */
const RISING = [
  [62, 146, 34, 136, 54],
  [130, 112, 42, 100, 64],
  [164, 84, 40, 70, 64],
  [198, 62, 36, 50, 58],
];
/**
 * Here the body spans 134 to 162 and the wick 124 to 172, so it sticks out by 10 at both ends.
 */
const FALLING = [[96, 134, 28, 124, 48]];

/**
 * Puts all candles of one colour into a single path. The first rising one becomes "M62
 * 146h20v34h-20Z" and "M71 136h2v54h-2Z": the wick is 2 wide and starts 9 in, the middle of a body
 * of 20.
 */
function candles(all: number[][]): string {
  return all
    .map(([x = 0, y = 0, height = 0, wickY = 0, wick = 0]) =>
      [`M${x} ${y}h20v${height}h-20Z`, `M${x + 9} ${wickY}h2v${wick}h-2Z`].join(''),
    )
    .join('');
}

/** The pro history on a phone: a chart above its records. */
function ProPicture() {
  const { color } = useTheme();
  return (
    <Drawing height="100%" viewBox={`0 0 ${SIZE.width} ${SIZE.height}`} width="100%">
      <Rect fill={color.bgLayer3} height={324} rx={34} width={227} x={28} y={2} />
      <Rect fill={color.bgLayer1} height={308} rx={27} width={211} x={36} y={10} />
      <Rect fill={color.bgLayer3} height={8} rx={4} width={58} x={112} y={22} />
      <Path d={candles(RISING)} fill={color.accentGreen} />
      <Path d={candles(FALLING)} fill={color.accentRed} />
      {[214, 246, 278].map((y) => (
        <Path
          d={`M56 ${y + 10}a10 10 0 1 0 20 0a10 10 0 1 0-20 0ZM86 ${y + 2}h58v6h-58ZM86 ${y + 13}h36v5h-36ZM188 ${y + 6}h38v7h-38Z`}
          fill={color.bgLayer3}
          key={y}
        />
      ))}
    </Drawing>
  );
}

/** Leads to the whole history, which is the pro app's. */
export function LiteHistoryProPage() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  // The report is made before the opening starts, so it doesn't depend on how that ends.
  const open = () => {
    liteCaptureHistoryProductClick({ category: LiteHistoryCategory.Pro });
    return liteHistoryProOpen(navigation, { type: LiteHistoryProTargetType.History });
  };
  return (
    <View style={styles.page} testID="LiteHistoryPro">
      <View style={styles.picture}>
        <ProPicture />
      </View>
      <Text.Heading style={styles.title} variant="h3">
        {t('liteHistory.pro.title')}
      </Text.Heading>
      <Text style={styles.text}>{t('liteHistory.pro.text')}</Text>
      <ButtonSimple
        onPress={open}
        style={styles.button}
        testID="OpenHistoryInPro"
        text={t('liteHistory.pro.button')}
      />
    </View>
  );
}

/**
 * The picture's height follows from its width: at 240 wide it is about 278 high.
 */
const sheet = Styles.create(({ insets }) => ({
  page: {
    alignItems: 'center',
    flex: 1,
    justifyContent: 'center',
    paddingBottom: insets.bottom,
    paddingLeft: insets.left + SPACE.s,
    paddingRight: insets.right + SPACE.s,
  },
  picture: { aspectRatio: SIZE.width / SIZE.height, maxWidth: SIZE.width, width: '60%' },
  title: { marginBottom: SPACE.s, marginTop: SPACE.l, textAlign: 'center' },
  text: { textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: 24 },
}));
