import { type StyleProp, View, type ViewStyle } from 'react-native';
import { t } from '#/shared/localization/t';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { motion } from '../../core/style/motion';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorWithOpacity } from '../../core/theme/color';
import { type DrawingProps, ICON_SIZE_DEFAULT } from '../icon/Icon';

type LoaderProps = Omit<DrawingProps, 'style'> & {
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/** The ring of a loader: a tail that fades out behind a turning head. */
function ringStyle(size: number, color: string): ViewStyle {
  const ring = Math.max(2, size / 11);
  const mask = `radial-gradient(farthest-side, transparent calc(100% - ${ring + 0.5}px), #000 calc(100% - ${ring}px))`;
  const clear = colorWithOpacity(color, 0);
  return {
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundImage: `conic-gradient(${clear} 10%, ${color})`,
    maskImage: mask,
    WebkitMaskImage: mask,
  } as ViewStyle;
}

/** Even out of sight, a ring that turns has the browser draw every frame. */
export const LOADER_STILL = motion({ animationPlayState: 'paused' });

/** Shows that something is loading. It also fits wherever an icon's drawing does. */
export function Loader({ size, width, mainColor, style, testID }: LoaderProps) {
  const { color } = useTheme();
  const isLazy = useIsLazy();
  const side = size ?? (Number(width) || ICON_SIZE_DEFAULT);
  return (
    <View
      accessibilityLabel={t('loader.label')}
      accessibilityRole="progressbar"
      style={[
        styles.turning,
        isLazy && LOADER_STILL,
        ringStyle(side, mainColor ?? color.iconPrimary),
        style,
      ]}
      testID={testID}
    />
  );
}

const styles = Styles.create({
  turning: motion({
    animationKeyframes: {
      '0%': { transform: [{ rotate: '0deg' }] },
      '100%': { transform: [{ rotate: '360deg' }] },
    },
    animationDuration: '800ms',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  }),
});
