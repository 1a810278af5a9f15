/*
 * Holds what the Pizza Day screens and the banner share: a hook that reads the activity, the two
 * progress bars, and the banner itself. The hook reads the list of activities first and asks for
 * progress just when the list has this one. Its result feeds the bars, one for the number of
 * transactions and one for their volume, and the banner wraps the same bars in a link to the
 * activity's screen.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import Pizza from 'lucide-react-native/icons/pizza';
import Wallet from 'lucide-react-native/icons/wallet';
import { View, type ViewProps } from 'react-native';
import { CryptoCardActivityTarget } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import {
  BadgeSimple,
  BadgeWarning,
  Icon,
  type IconDrawing,
  IconFramed,
  Pressable,
  ProgressBar,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatAsSymbol, formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardActivityProgress,
  cryptoCardActivityListQuery,
  cryptoCardActivityQuery,
} from '../core/api/cryptoCardPromos';
import {
  CRYPTO_CARD_PIZZA_DAY_ACTIVITY,
  CRYPTO_CARD_PIZZA_DAY_BTC_AMOUNT,
} from '../core/cryptoCardConstants';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import type { CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';

/**
 * Stands in when the activity is listed but names no reward of its own.
 */
const REWARD = { amount: CRYPTO_CARD_PIZZA_DAY_BTC_AMOUNT, currency: CURRENCY_BTC };

/** `reward` is absent unless the account has the activity. */
export function useCryptoCardPizzaDay(accountId: string) {
  const id = CRYPTO_CARD_PIZZA_DAY_ACTIVITY;
  const list = useQuery(cryptoCardActivityListQuery({ accountId }));
  const activity = list.data?.get(id);
  // Stays undefined while the list loads and when the activity isn't in it. That skips the
  // progress query and leaves the reward out, so callers need `list.data` to tell the two cases
  // apart.
  const offered = activity && (activity.reward ?? REWARD);
  const progress = useQuery(
    offered ? cryptoCardActivityQuery({ accountId, id }) : queryConfigSkip(),
  );
  const reward = offered && formatMoney(offered.amount, offered.currency);
  return { list, progress, reward };
}

type BarProps = Pick<ViewProps, 'style'> & {
  Icon: IconDrawing;
  maxValue: string | undefined;
  progress: string | undefined;
  /** Marks an amount of money. */
  symbol?: string;
  text: string;
};

function CryptoCardPizzaDayPromoProgressBar(props: BarProps) {
  const { maxValue, progress, style, symbol = '', text } = props;
  const { maybeHide } = useCryptoCardBalanceHidden();
  const value = formatNumber(progress);
  // Worked out before the check for missing values, so `Decimal` may be given undefined here. A
  // progress of 3 out of 5 gives 0.6.
  const share = new Decimal(progress).div(new Decimal(maxValue));
  // Both must be missing for the bar to vanish. With one of them known it is still drawn.
  if (progress == null && maxValue == null) return null;
  // A symbol marks the value as money, so the current amount follows the hidden balance setting;
  // the required amount and plain counts stay readable. The bar's share is kept from 0 to 1: 7 of
  // 5 is 1.4 and fills it as 1, and whatever isn't greater than 0 leaves it empty.
  return (
    <View style={style}>
      <View style={styles.label}>
        <Icon color="iconSecondary" Icon={props.Icon} size={16} />
        <Text>{text}</Text>
      </View>
      <Text numberOfLines={1} style={styles.value}>
        <Text variant="h3">{symbol ? maybeHide(value) : value}</Text>
        {`/${formatNumber(maxValue)} ${symbol}`}
      </Text>
      <ProgressBar
        accessibilityLabel={text}
        progress={share.gt(0) ? Math.min(share.toNumber(), 1) : 0}
        size="l"
      />
    </View>
  );
}

type TargetsProps = { currency: string; progress: CryptoCardActivityProgress };

export function CryptoCardPizzaDayTargets({ currency, progress }: TargetsProps) {
  const target = (type: CryptoCardActivityTarget) => {
    // A target absent from the progress gives undefined for both values, and its bar then draws
    // nothing while the other takes the whole row.
    const found = progress.targets.find((each) => each.type === type);
    return { maxValue: found?.required, progress: found?.current, style: styles.grow };
  };
  // Where a currency has no symbol its code is used, so the volume still counts as money and can
  // be hidden.
  return (
    <View style={styles.row}>
      <CryptoCardPizzaDayPromoProgressBar
        {...target(CryptoCardActivityTarget.TransactionCount)}
        Icon={CreditCard}
        text={t('cryptoCard.pizzaDay.count')}
      />
      <CryptoCardPizzaDayPromoProgressBar
        {...target(CryptoCardActivityTarget.TransactionVolume)}
        Icon={Wallet}
        symbol={formatAsSymbol(currency) ?? currency}
        text={t('cryptoCard.pizzaDay.volume')}
      />
    </View>
  );
}

/** Shows until the reward is paid. */
export function CryptoCardPizzaDayPromoBanner({ account }: { account: CryptoCardOpenedAccount }) {
  const navigation = useNavigation();
  const { banner } = useStyles(sheet);
  const { progress, reward } = useCryptoCardPizzaDay(account.accountId);
  // No progress covers loading, failure and an account without the activity alike: the banner
  // stays away without a message. It must come after the hooks above, which have to run on every
  // render.
  if (!progress.data || progress.data.isRewarded) return null;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigation.navigate('CryptoCardPizzaDay')}
      style={banner}
      testID="PizzaDayBanner"
    >
      <BadgeSimple
        Badge={BadgeWarning}
        style={styles.badge}
        text={t('cryptoCard.pizzaDay.badge')}
      />
      <View style={styles.row}>
        <IconFramed color="accentOrange" Icon={Pizza} />
        <Text color="textHead" font="InterMedium" style={styles.grow}>
          {t('cryptoCard.pizzaDay.text', { reward })}
        </Text>
      </View>
      <CryptoCardPizzaDayTargets currency={account.currency} progress={progress.data} />
    </Pressable>
  );
}

const styles = Styles.create({
  badge: { alignSelf: 'flex-start' },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  grow: { flex: 1 },
  label: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  value: { marginBottom: 6 },
});

/**
 * Kept apart from `styles` because the banner's shadow and background depend on the theme.
 */
const sheet = Styles.create(({ theme }) => ({
  banner: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
  },
}));
