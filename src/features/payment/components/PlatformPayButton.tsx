/*
 * Draws the Google Pay button once the availability query has answered true, and swaps its text
 * for a loader while a payment runs. A dark theme gives a black button with white content, any
 * other theme the reverse. The children are drawn in the same container with or without the
 * button.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  COLOR_BLACK,
  COLOR_WHITE,
  Loader,
  Pressable,
  RADIUS,
  Styles,
  Text,
  useStyles,
  useThemeType,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { platformPayAvailableQuery } from '../core/api/platformPay';

type PlatformPayButtonProps = {
  children?: ReactNode;
  /** A payment is under way. */
  loading?: boolean;
  /**
   * Called without arguments: the press event isn't handed on.
   */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
};

/** There only on a device that can pay with Google Pay. */
export function PlatformPayButton({ children, loading, onPress, style }: PlatformPayButtonProps) {
  const styles = useStyles(sheet);
  const isDark = useThemeType() === 'dark';
  // Undefined until there is an answer, which hides the button just as false does, so it doesn't
  // appear first and then vanish.
  const isAvailable = useQuery(platformPayAvailableQuery()).data;
  const color = isDark ? COLOR_WHITE : COLOR_BLACK;
  // While loading, the button is disabled as well, so a second tap can't start another payment.
  return (
    <View style={[styles.container, style]}>
      {isAvailable && (
        <Pressable
          accessibilityLabel={t('payment.platformPay')}
          accessibilityRole="button"
          disabled={loading}
          onPress={() => onPress()}
          style={[styles.button, { backgroundColor: isDark ? COLOR_BLACK : COLOR_WHITE }]}
          testID="PlatformPayButton"
        >
          {loading ? (
            <Loader color={color} size={24} />
          ) : (
            <Text color={color} variant="h4">
              {t('payment.platformPay')}
            </Text>
          )}
        </Pressable>
      )}
      {children}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  container: { borderRadius: RADIUS.pill, overflow: 'hidden' },
  button: {
    alignItems: 'center',
    borderColor: theme.color.textHint,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    height: 50,
    justifyContent: 'center',
  },
}));
