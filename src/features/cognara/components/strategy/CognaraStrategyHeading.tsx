/*
 * Draws the parts by which a strategy is recognised and its result is read: badges for market,
 * leverage and risk, a heading with name and status, a profit with its percentage, and a line that
 * pairs a label with a value. They keep no state of their own; beyond their props they read only
 * the theme and the setting that hides balances. The status text comes from the strategy's state
 * or, for an active one, from the view derived from it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeChange,
  BadgeDefault,
  BadgeLeverage,
  BadgeSimple,
  type BadgeSize,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { CognaraStrategyState } from '../../core/api/cognaraEnums';
import type { CognaraStrategy } from '../../core/api/cognaraStrategies';
import { cognaraStrategyIsLive, cognaraStrategyView } from '../../core/cognaraStrategy';
import { cognaraMoneyFormat, cognaraPnlColor, cognaraRiskTitle } from '../../utils/cognaraFormat';

/**
 * Names the first market only. Without a market or a risk the part in question is left out, while
 * the leverage is always shown.
 */
export function CognaraStrategyBadges({
  size,
  strategy,
}: {
  /**
   * Goes on to the badges as it is. For the pair name only "l" makes a difference, choosing h4
   * over h5.
   */
  size?: BadgeSize;
  strategy: CognaraStrategy;
}) {
  const {
    leverage,
    markets: [market],
    risk,
  } = strategy;
  return (
    <View style={styles.badges}>
      {market && (
        <MarketPairName
          color="textHead"
          font="InterMedium"
          market={marketMetaGuess(market)}
          variant={size === 'l' ? 'h4' : 'h5'}
        />
      )}
      <BadgeSimple Badge={BadgeLeverage} size={size} text={formatLeverage(leverage)} />
      {risk && (
        <BadgeSimple
          Badge={BadgeDefault}
          size={size}
          text={t('cognara.strategy.badge.risk', { value: cognaraRiskTitle(risk) })}
        />
      )}
    </View>
  );
}

/**
 * Two nested views: the halo, 16 across, centres a dot of 8, which leaves a ring 4 wide around it.
 * Both turn from green to orange when the strategy is degraded.
 */
function CognaraStrategyStatusDot({ isDegraded = false }: { isDegraded?: boolean }) {
  const { color } = useTheme();
  return (
    <View
      style={[
        styles.halo,
        { backgroundColor: isDegraded ? color.accentOrangeA20 : color.accentGreenA20 },
      ]}
    >
      <View
        style={[
          styles.dot,
          { backgroundColor: isDegraded ? color.accentOrange : color.accentGreen },
        ]}
      />
    </View>
  );
}

/** The strategy's name, and what it is doing. */
export function CognaraStrategyHeading({ strategy }: { strategy: CognaraStrategy }) {
  const { degraded, name, position, state } = strategy;
  // An active strategy is described by its view, which takes its position into account; any other
  // state speaks for itself. Either value ends up as the last part of the same translation key, so
  // both the states and the views need texts under `cognara.strategy.status`.
  const status =
    state === CognaraStrategyState.Active ? cognaraStrategyView(strategy, !!position) : state;
  // The name takes the free width and is cut to one line, so a long one can't push out the dot and
  // the status. Only a null or undefined name gives way to the general title.
  return (
    <View style={styles.heading}>
      <Text numberOfLines={1} style={styles.name} variant="h4">
        {name ?? t('cognara.strategy.title')}
      </Text>
      {cognaraStrategyIsLive(strategy) && <CognaraStrategyStatusDot isDegraded={degraded} />}
      <Text testID="CognaraStrategyStatus" variant="body-s">
        {t(`cognara.strategy.status.${status}`)}
      </Text>
    </View>
  );
}

type CognaraStrategyPnlProps = {
  amount: string | null | undefined;
  asset: string;
  /**
   * Only a string brings the badge: "0" still shows one, while null and undefined leave the amount
   * on its own.
   */
  pct: string | null | undefined;
};

/**
 * The badge gets the percentage twice, as a number and as text formatted from the original string.
 * Hiding balances masks the amount only; its colour and the percentage still tell a gain from a
 * loss.
 */
export function CognaraStrategyPnl({ amount, asset, pct }: CognaraStrategyPnlProps) {
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={styles.pnl}>
      {typeof pct === 'string' && (
        <BadgeChange change={Number(pct)} changeFormatted={formatPercent(pct, { sign: true })} />
      )}
      <Text
        adjustsFontSizeToFit
        color={cognaraPnlColor(amount)}
        numberOfLines={1}
        style={styles.amount}
        variant="h5"
      >
        {maybeHide(cognaraMoneyFormat(amount, asset, true))}
      </Text>
    </View>
  );
}

/** A label, and at the other end whatever it names; below it, where both have no room on a line. */
export function CognaraLine({ children, title }: { children: ReactNode; title: string }) {
  // React Native takes strings only inside Text, so a string is wrapped and anything else is
  // placed as it comes. A bare number isn't wrapped, so callers should pass it formatted.
  return (
    <View style={styles.line}>
      <Text>{title}</Text>
      <View style={styles.value}>
        {typeof children === 'string' ? <Text color="textHead">{children}</Text> : children}
      </View>
    </View>
  );
}

/**
 * The automatic left margin holds a value at the right end, beside its label or wrapped below it,
 * and `maxWidth` keeps a long one within the line. `flexShrink` on both `pnl` and `amount` lets
 * the amount give way, so that its text can be scaled down to fit beside the badge.
 */
const styles = Styles.create({
  badges: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  halo: { alignItems: 'center', borderRadius: 8, height: 16, justifyContent: 'center', width: 16 },
  dot: { borderRadius: 4, height: 8, width: 8 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  name: { flex: 1 },
  pnl: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.s },
  value: { marginLeft: 'auto', maxWidth: '100%' },
  amount: { flexShrink: 1, textAlign: 'right' },
  line: { alignItems: 'center', columnGap: SPACE.m, flexDirection: 'row', flexWrap: 'wrap' },
});
