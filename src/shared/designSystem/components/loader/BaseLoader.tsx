import { type StyleProp, View, type ViewStyle } from 'react-native';
import { t } from '#/shared/localization/t';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';

const HALF_PERIOD = 500;

/** Rises from its first opacity to 1, then falls to 0.3 and rises again for ever. */
function dotMotion(start: number): ViewStyle {
  const rise = HALF_PERIOD * (1 - start);
  return motion({
    opacity: start,
    animationKeyframes: [
      { '0%': { opacity: start }, '100%': { opacity: 1 } },
      { '0%': { opacity: 1 }, '100%': { opacity: 0.3 } },
    ],
    animationDuration: `${rise}ms, ${HALF_PERIOD}ms`,
    animationDelay: `0ms, ${rise}ms`,
    animationDirection: 'normal, alternate',
    animationIterationCount: '1, infinite',
    animationTimingFunction: 'ease-in-out',
  });
}

/** Fainter dots reach 1 later, so that the wave passes from left to right. */
const dots = Styles.create({
  first: dotMotion(1),
  second: dotMotion(0.7),
  third: dotMotion(0.25),
});

/** A row of three pulsing dots. */
export function BaseLoader({ style }: { style?: StyleProp<ViewStyle> }) {
  const { row, dot } = useStyles(sheet);
  return (
    <View
      accessibilityLabel={t('loader.label')}
      accessibilityRole="progressbar"
      style={[row, style]}
    >
      <View style={[dot, dots.first]} />
      <View style={[dot, dots.second]} />
      <View style={[dot, dots.third]} />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  dot: {
    width: 6,
    height: 6,
    marginRight: 4,
    borderRadius: 6,
    backgroundColor: theme.color.iconSecondary,
  },
}));
