/*
 * Shows a pill with today's change as a signed percentage and a trend icon, or a loader while
 * there is no value. The icon depends on the leading minus of the string, so "-0.5" points down,
 * while zero and gains point up.
 */
import TrendingDown from 'lucide-react-native/icons/trending-down';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { View, type ViewProps } from 'react-native';
import {
  colorWithOpacity,
  Icon,
  Loader,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatPercent } from '#/shared/localization/formatPercent';

/**
 * The remaining view props reach the outer View after its default testID, so a caller can replace
 * that. The style is merged instead, which keeps the shape of the pill.
 */
type LiteBalanceDynamicBadgeProps = ViewProps & {
  /** Absent while it loads. */
  dynamic?: { percent: string };
};

/** How much the user's funds have gained or lost today. */
export function LiteBalanceDynamicBadge({
  dynamic,
  style,
  ...props
}: LiteBalanceDynamicBadgeProps) {
  const styles = useStyles(sheet);
  return (
    <View testID="LiteBalanceToday" {...props} style={[styles.badge, style]}>
      {dynamic ? (
        <>
          <BaseTrans
            components={{ Emphasized: <Text color="textHead" variant="body-s" /> }}
            i18nKey="liteBalance.hero.today"
            values={{ value: formatPercent(dynamic.percent, { sign: true }) }}
            variant="body-s"
          />
          <Icon Icon={dynamic.percent.startsWith('-') ? TrendingDown : TrendingUp} size={16} />
        </>
      ) : (
        <Loader size={16} />
      )}
    </View>
  );
}

/**
 * The fixed height keeps the badge from jumping when the loader gives way to the text.
 */
const sheet = Styles.create(({ theme }) => ({
  badge: {
    alignItems: 'center',
    backgroundColor: colorWithOpacity(theme.color.textHead, 0.1),
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    gap: SPACE.xs,
    height: 28,
    paddingHorizontal: SPACE.m,
  },
}));
