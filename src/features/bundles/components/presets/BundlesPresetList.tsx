/*
 * Lists the presets as cards, each with its picture, its currencies and the past year's
 * performance. A card takes all of this from the preset in the list's answer and makes no query of
 * its own. The same performance points feed both the percentage and the small curve beside it, the
 * first through bundlesCurveChange and the second through bundlesCurvePoints. Pressing a card
 * captures the choice and opens the preset's detail.
 */
import { useState } from 'react';
import { View } from 'react-native';
import Svg, { Polyline } from 'react-native-svg';
import { InvestList } from '#/features/autoInvest/components/InvestList';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  Card,
  Divider,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type BundlePreset, bundlesPresetsQuery } from '../../core/api/bundlePresets';
import { bundlesCurveChange, bundlesCurvePoints } from '../../core/bundlesRules';
import { bundlesCaptureLandingPlanSelect } from '../../utils/bundlesCapture';
import { bundlesTickers } from '../../utils/bundlesFormat';
import { BundlesCurrencyIcons, BundlesPresetImage } from './BundlesPresetImage';

const CURVE_HEIGHT = 40;

/**
 * A bare polyline without axes or touch, light enough to be drawn once for each card in a list.
 */
function BundlesPresetCellChart({ height, points }: { height: number; points: number[] }) {
  const { color } = useTheme();
  // The width is known only after layout. The first render is an empty box that measures itself,
  // and the curve follows once onLayout has set a width above 0. The handler has to sit on the
  // outer View, since the Svg does not exist until then.
  const [width, setWidth] = useState(0);
  // Hidden from screen readers, as the percentage beside it tells the result in words. A single
  // point makes no line, so fewer than two leave the box blank, still at its full height.
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ flex: 1, height, overflow: 'hidden' }}
    >
      {width > 0 && points.length > 1 && (
        <Svg height={height} width={width}>
          <Polyline
            fill="none"
            points={bundlesCurvePoints(points, width, height)}
            stroke={color.accentBlue}
            strokeLinecap="round"
            strokeLinejoin="round"
            strokeWidth={1.5}
          />
        </Svg>
      )}
    </View>
  );
}

function BundlesPresetCell({ preset }: { preset: BundlePreset }) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  // A preset may come without performance; the empty list then leaves the curve undrawn.
  const performance = preset.performance ?? [];
  const change = bundlesCurveChange(performance);
  // The choice is captured before navigating, while the list is still the current screen.
  const open = () => {
    bundlesCaptureLandingPlanSelect({ presetId: preset.id });
    navigation.navigate('BundlesPresetDetail', { presetId: preset.id });
  };
  // The icons get no maximum here, so a card shows a logo for each ticker, unlike the plan cards,
  // which stop at four. The rates are turned into numbers because the curve is computed from them.
  return (
    <Pressable accessibilityRole="button" onPress={open} testID={`BundlesPreset/${preset.id}`}>
      <Card>
        <View style={styles.line}>
          <View style={styles.tile}>
            <BundlesPresetImage preset={preset} />
          </View>
          <View style={styles.information}>
            <Text variant="h4">{preset.title}</Text>
            <Text numberOfLines={2} variant="body-s">
              {preset.description}
            </Text>
            <BundlesCurrencyIcons tickers={bundlesTickers(preset)} />
          </View>
        </View>
        <Divider />
        <View style={styles.line}>
          <View style={styles.figure}>
            <Text variant="body-s">{t('bundles.presets.pastYear')}</Text>
            <Text color={Number(change) < 0 ? 'accentRed' : 'accentGreen'} variant="h4">
              {formatPercent(change, { sign: true })}
            </Text>
          </View>
          <BundlesPresetCellChart
            height={CURVE_HEIGHT}
            points={performance.map(({ rate }) => Number(rate))}
          />
        </View>
      </Card>
    </Pressable>
  );
}

/** The catalogue. */
export function BundlesPresetList() {
  const query = useQueryInfinite(bundlesPresetsQuery());
  // The empty header only keeps a gap of 18 above the first card.
  return (
    <InvestList
      empty={{ text: t('bundles.presets.empty.text'), title: t('bundles.presets.empty.title') }}
      failedTitle={t('bundles.presets.failed')}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={<View style={{ height: 18 }} />}
      query={query}
      renderItem={({ item }) => <BundlesPresetCell preset={item} />}
    />
  );
}

/**
 * The least width of `figure` lets the curves of different cards start at the same place, as long
 * as no text in it is wider than 88. `information` takes the width that the tile leaves, so long
 * titles wrap inside the card.
 */
const sheet = Styles.create(({ theme }) => ({
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  tile: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    height: 86,
    justifyContent: 'center',
    width: 64,
  },
  information: { flex: 1, gap: SPACE.xxs },
  figure: { minWidth: 88 },
}));
