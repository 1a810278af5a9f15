import { Pressable } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { useTranslation } from '#/shared/localization/useTranslation';
import { MODAL_BACKDROP_OPACITY } from '../../core/modal/modalConstants';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';

type ModalInnerBackdropProps = {
  /** −1 while the sheet is closed, 0 while it is open. */
  animatedIndex: SharedValue<number>;
  onPress?: () => void;
};

/** Dims what lies beneath a sheet, as far as the sheet is open. */
export function ModalInnerBackdrop({ animatedIndex, onPress }: ModalInnerBackdropProps) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const dim = useAnimatedStyle(() => ({
    opacity: interpolate(
      animatedIndex.get(),
      [-1, 0],
      [0, MODAL_BACKDROP_OPACITY],
      Extrapolation.CLAMP,
    ),
  }));
  return (
    <Animated.View style={[styles.backdrop, dim]}>
      {onPress && (
        <Pressable
          accessibilityLabel={t('global.modal.close')}
          accessibilityRole="button"
          focusable={false}
          onPress={onPress}
          style={styles.press}
          testID="ModalBackdrop"
        />
      )}
    </Animated.View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  backdrop: { ...Styles.absoluteFill, backgroundColor: theme.color.accentBlack },
  press: { cursor: 'auto', flex: 1 },
}));
