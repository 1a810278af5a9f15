/*
 * Holds the dashboard's pressable shortcuts: the round action button, the spending power line and
 * the floating cashback pill. The last two fetch their own amounts, pass them through the
 * balance-hiding helper and record the click before they navigate. They stay usable while the
 * amount is loading, because only the number waits for the data. The cashback pill also follows
 * the pager's live offset, which changes its style without going through props.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Gift from 'lucide-react-native/icons/gift';
import Zap from 'lucide-react-native/icons/zap';
import { useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  backgroundImageStyle,
  type Color,
  Icon,
  type IconDrawing,
  motion,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useLiveStyle,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { Live } from '#/shared/other/core/live';
import { cryptoCardCashbackBalanceQuery } from '../core/api/cryptoCardCashback';
import { cryptoCardPotentialBalanceQuery } from '../core/api/cryptoCardCurrencies';
import {
  CryptoCardCaptureDashboardButton,
  cryptoCardCaptureDashboardButtonClick,
} from '../core/cryptoCardCapture';
import { cryptoCardMoneyFormat } from '../core/cryptoCardTransactionRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import { cryptoCardWorth, useCryptoCardHoldings } from '../currencies/useCryptoCardCurrencies';
import { TOP_COLOR } from './dashboardLayout';

type ButtonProps = Pick<ViewProps, 'testID'> & {
  Icon: IconDrawing;
  onPress: () => unknown;
  text: string;
};

/** A round button with its name beneath, for the top section. */
export function CryptoCardDashboardButton({ Icon: Drawing, text, ...props }: ButtonProps) {
  // The prop is renamed to `Drawing` because `Icon` is also the component that draws it. The
  // remaining props are spread first, so a caller can't override the role or the style.
  return (
    <Pressable {...props} accessibilityRole="button" style={styles.button}>
      <View style={styles.circle}>
        <Icon color="accentWhite" Icon={Drawing} size={22} />
      </View>
      <Text color="accentWhite" font="InterMedium" numberOfLines={1} variant="body-s">
        {text}
      </Text>
    </Pressable>
  );
}

/** What the card could spend if everything on the main balance paid; leads to converting. */
export function CryptoCardDashboardSpendingPowerButton({
  color = 'textHead',
  style,
}: Pick<ViewProps, 'style'> & { color?: Color }) {
  const navigation = useNavigation();
  const accountId = useCryptoCardAccount().account?.accountId;
  const { maybeHide } = useCryptoCardBalanceHidden();
  // Without an account id there is nothing to ask for, so the query is skipped; the hook itself
  // must still be called on each render.
  const { data: power } = useQuery(
    accountId ? cryptoCardPotentialBalanceQuery({ accountId }) : queryConfigSkip(),
  );
  // This depends on the query above: the holdings are asked for in the asset that the spending
  // power is stated in, which is undefined until that answer is there.
  const { data: held } = useCryptoCardHoldings(power?.equivalentAsset);
  // `null` and `undefined` differ here. `null` is an answer that there is no spending power, and
  // hides the button; `undefined` means no data yet, and keeps the button without its amount. The
  // return has to stay below the hooks, or their number would change between renders.
  if (!accountId || power === null) return null;

  const open = () => {
    cryptoCardCaptureDashboardButtonClick({ button: CryptoCardCaptureDashboardButton.SpendPower });
    navigation.navigate('CryptoCardSpendPower');
  };
  // The amount is the worth of the holdings, not a number taken from `power`, which gives only the
  // asset to format it in. Both must be there before it is shown.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={open}
      style={[styles.power, style]}
      testID="SpendingPower"
    >
      <Icon color={color} Icon={Zap} size={14} />
      <Text color={color}>{t('cryptoCard.dashboard.spendingPower')}</Text>
      {power && held && (
        <Text color={color} font="InterSemiBold">
          {maybeHide(cryptoCardMoneyFormat(cryptoCardWorth(held), power.equivalentAsset))}
        </Text>
      )}
      <Icon color={color} Icon={ChevronRight} size={14} />
    </Pressable>
  );
}

/** Floats over the pager's first page, and sinks away with it. */
export function CryptoCardCashbackButton({
  accountId,
  pageOffset,
}: {
  accountId: string;
  /**
   * Measured in pages: 0 with the first page in full view, 1 with the second.
   */
  pageOffset: Live<number>;
}) {
  const navigation = useNavigation();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { data: cashback } = useQuery(cryptoCardCashbackBalanceQuery({ accountId }));
  const floating = useRef<View>(null);
  // Halfway to the second page the offset is 0.5, which gives an opacity of 0.5 and a shift of
  // 10px downwards. From 0.95 on, the scale of 0 leaves no area to press.
  useLiveStyle(floating, pageOffset, (offset) => ({
    opacity: String(1 - offset),
    // Once it is gone it mustn't take the card's touches.
    transform: offset < 0.95 ? `translateY(${20 * offset}px)` : 'scale(0)',
  }));

  const open = () => {
    cryptoCardCaptureDashboardButtonClick({ button: CryptoCardCaptureDashboardButton.Cashback });
    navigation.navigate('CryptoCardCashback');
  };
  // The ring is a clipped box with the glow inside and the pill on top, so the glow shows only in
  // the 3 wide padding around the pill. With reduced motion the glow stays but doesn't turn.
  return (
    <View ref={floating} style={styles.floating}>
      <Pressable accessibilityRole="button" onPress={open} style={styles.ring} testID="Cashback">
        <View style={[styles.glow, !reducedMotion() && styles.turning]} />
        <View style={styles.pill}>
          <Icon color="accentLime" Icon={Gift} size={16} />
          <Text color="accentWhite" font="InterMedium">
            {t('cryptoCard.dashboard.cashbackButton')}
            {cashback && ` ${maybeHide(cryptoCardMoneyFormat(cashback.amount, cashback.currency))}`}
          </Text>
        </View>
      </Pressable>
    </View>
  );
}

/**
 * The glow is a square placed at 50% from the left and top, and a margin of minus half its size,
 * here -140, centres it on the ring. It has to be larger than the pill is wide, or its corners and
 * edges would come into view while it turns.
 */
const GLOW_SIZE = 280;

const styles = Styles.create({
  button: { alignItems: 'center', gap: 6, width: 76 },
  circle: {
    alignItems: 'center',
    backgroundColor: TOP_COLOR.glass,
    borderRadius: RADIUS.pill,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
  power: { alignItems: 'center', flexDirection: 'row', gap: 6, minHeight: 36 },
  floating: { alignSelf: 'center', position: 'absolute', top: SPACE.l, zIndex: 1 },
  ring: { borderRadius: RADIUS.pill, overflow: 'hidden', padding: 3 },
  glow: {
    ...backgroundImageStyle(
      'conic-gradient(#ffffff14, #ddf21899, #ffffff14 35%, #ffffff14 50%, #8b5cf6aa, #ffffff14 85%)',
    ),
    height: GLOW_SIZE,
    left: '50%',
    margin: -GLOW_SIZE / 2,
    position: 'absolute',
    top: '50%',
    width: GLOW_SIZE,
  },
  turning: motion({
    animationDuration: '4000ms',
    animationIterationCount: 'infinite',
    animationKeyframes: {
      from: { transform: 'rotate(0deg)' },
      to: { transform: 'rotate(360deg)' },
    },
    animationTimingFunction: 'linear',
  }),
  pill: {
    alignItems: 'center',
    backgroundColor: '#1a1b29',
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    gap: 10,
    minHeight: 36,
    paddingHorizontal: 14,
  },
});
