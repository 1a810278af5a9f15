/*
 * Shows a waiting card in the middle of its parent, with an emblem that swells and sinks for as
 * long as the component is mounted. The movement is a style made once, while colours come from the
 * theme at each render, so a change of theme recolours the card.
 */
import { View } from 'react-native';
import { t } from '#/shared/localization/t';
import { motion } from '../../core/style/motion';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorWithOpacity } from '../../core/theme/color';
import { RADIUS } from '../../core/theme/tokens';
import { SvgBullhead } from '../illustration/SvgBullhead';

/** Covers its parent with a card on which the app's emblem moves for as long as it is shown. */
export function LoaderBull() {
  const { color } = useTheme();
  const styles = useStyles(sheet);
  return (
    <View
      accessibilityLabel={t('loader.label')}
      accessibilityRole="progressbar"
      style={styles.layer}
    >
      <View style={styles.card}>
        <View style={emblem.nod}>
          <SvgBullhead
            accentColor={color.bg}
            height={90}
            mainColor={color.accentBlackInvert}
            width={90}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * Alternating 600 ms runs make a full cycle of 1200 ms and avoid a jump at the turn. At its
 * largest the 90-point emblem measures 90 × 0.9 = 81 points, which leaves it room to move inside
 * the 100-point card.
 */
const emblem = Styles.create({
  nod: motion({
    animationKeyframes: {
      '0%': { opacity: 0.5, transform: [{ scale: 0.8 }, { translateY: -3 }] },
      '100%': { opacity: 1, transform: [{ scale: 0.9 }, { translateY: 3 }] },
    },
    animationDuration: '600ms',
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  }),
});

const sheet = Styles.create(({ theme: { color } }) => ({
  layer: { ...Styles.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 100,
    height: 100,
    borderRadius: RADIUS.l,
    backgroundColor: color.bg,
    elevation: 16,
    boxShadow: `0 0 16px ${colorWithOpacity(color.text, 0.4)}`,
  },
}));
