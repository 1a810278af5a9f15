/*
 * Draws one currency as a pressable row: logo and name at one end, amounts at the other, then an
 * optional chevron. AssetBalance takes apart its props and sends the ticker to AssetName and the
 * remaining amounts, with the masking flag, to BalanceEquivalent. BalanceEquivalent turns them
 * into text through useAssetText, so formatting and masking have one home. AssetName fetches the
 * currency's metadata itself and is exported to be used without amounts.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { type CurrencyMeta, currencyDelistMetaMake } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyDelistInfoButton } from '#/shared/currency/delist/CurrencyDelistInfoButton';
import {
  besideOrBelow,
  CurrencyIcon,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import type { BalanceAmounts } from '../../core/balanceRows';
import { AssetBonusInfoButton, BalanceLockedBadge } from './assetNotices';

type AssetProps = {
  ticker: string;
  /** Lets the amounts be masked while the user hides balances. */
  shouldHide?: boolean;
};

/**
 * Masking needs two consents: `shouldHide` from the caller, and then whatever maybeHide decides
 * from the user's setting. As the flag defaults to false, a caller that leaves it out shows plain
 * amounts even while the user hides balances.
 */
function useAssetText({ ticker, shouldHide = false }: AssetProps) {
  const { maybeHide } = useBalanceHidden();
  const hide = (text: string) => (shouldHide ? maybeHide(text) : text);
  // Formatting comes first and masking last, so the mask covers the finished text and formatAmount
  // still gets a real number string.
  return { hide, amountText: (value?: string) => hide(formatAmount(value, { currency: ticker })) };
}

type AssetNameProps = AssetProps & { showDelistingWarning?: boolean; style?: StyleProp<ViewStyle> };

/** The logo, ticker and name of a currency. */
export function AssetName({ showDelistingWarning, style, ticker }: AssetNameProps) {
  const styles = useStyles(sheet);
  // Undefined until the metadata is there. The ticker is drawn at once, and the name falls back to
  // a single space, which keeps the second line's height so the row doesn't jump when the name
  // arrives.
  const { data: currency } = useCurrencyMeta(ticker);
  // Stays falsy without the flag, and then no delisting button is drawn.
  const delist = showDelistingWarning && currencyDelistMetaMake(ticker, currency);
  // besideOrBelow gives matching styles to three places: `name` here, `value` on the amounts and
  // `line` on the row. They work as a set, so change them together. The caller's style comes last
  // and wins.
  return (
    <View style={[styles.name, besideOrBelow().name, style]}>
      <CurrencyIcon recyclingKey={ticker} size={36} url={currency?.image} />
      <View style={styles.nameTexts}>
        <View style={styles.ticker}>
          <Text color="textHead" font="InterMedium" numberOfLines={1}>
            {ticker}
          </Text>
          {delist && <CurrencyDelistInfoButton value={delist} />}
          {ticker === CURRENCY_BONUS && <AssetBonusInfoButton />}
        </View>
        <Text color="textHint" numberOfLines={1} variant="body-s">
          {currency?.name ?? ' '}
        </Text>
      </View>
    </View>
  );
}

/** An amount with its worth, and under it what can't be spent of it. */
function BalanceEquivalent({
  borrowValue,
  freezeValue,
  lockedValue,
  value,
  ...asset
}: AssetProps & BalanceAmounts) {
  // The four amounts were taken out above, so `asset` still holds the ticker and `shouldHide` that
  // useAssetText needs.
  const { ticker } = asset;
  const styles = useStyles(sheet);
  const { amountText, hide } = useAssetText(asset);
  const worth = useFormatEquivalent().equivalentText(value, ticker);
  // Falsy entries are filtered out and the rest become lines in this order. With a value of "5",
  // "2" in orders and nothing borrowed, there are two lines: the worth, then the orders. Demo
  // tokens get no worth. The worth is masked here by `hide`, while the other amounts are masked
  // inside amountText before they enter the sentence.
  const notes = [
    worth && hasBalance(value) && !DEMO_TOKENS.has(ticker) && hide(worth),
    hasBalance(freezeValue) && t('balance.asset.inOrders', { amount: amountText(freezeValue) }),
    hasBalance(borrowValue) && t('balance.asset.borrowed', { amount: amountText(borrowValue) }),
  ].filter(Boolean);
  // The error colour is for an amount whose string begins with a minus, such as "-3"; hasBalance
  // runs first and guards the startsWith call. The locked part is a badge and not another note,
  // because it can be pressed for an explanation.
  return (
    <View style={[styles.amounts, besideOrBelow().value]}>
      <Text
        color={hasBalance(value) && value.startsWith('-') ? 'conditionError' : 'textHead'}
        font="InterMedium"
        style={styles.figures}
        testID="AssetAmount"
      >
        {amountText(value)}
      </Text>
      {notes.length > 0 && (
        <Text color="textHint" style={styles.figures} variant="body-s">
          {notes.join('\n')}
        </Text>
      )}
      {hasBalance(lockedValue) && (
        <BalanceLockedBadge amount={amountText(lockedValue)} testID={`BalanceLocked-${ticker}`} />
      )}
    </View>
  );
}

type AssetBalanceProps = AssetProps &
  BalanceAmounts & {
    /**
     * Just its presence counts here: it tints the row, and the date itself isn't shown.
     */
    delistedAt?: CurrencyMeta['delistedAt'];
    /**
     * Serves both the row and the chevron. When it is absent, both get undefined and not an empty
     * handler.
     */
    onPress?: () => void;
    style?: StyleProp<ViewStyle>;
    testID?: string;
    /**
     * Removes the chevron alone; a press on the row itself still works.
     */
    withoutChevron?: boolean;
  };

/** One currency with what the user has of it. */
export function AssetBalance({
  delistedAt,
  onPress,
  style,
  testID,
  withoutChevron,
  ...amounts
}: AssetBalanceProps) {
  // Read without being taken out, so that the ticker also travels on to BalanceEquivalent in the
  // spread.
  const { ticker } = amounts;
  const styles = useStyles(sheet);
  return (
    // The marks inside are buttons of their own, and a button may hold none: the chevron is the
    // one that keys and screen readers find.
    <Pressable
      accessibilityRole="none"
      focusable={false}
      onPress={onPress && (() => onPress())}
      style={[styles.row, besideOrBelow().line, !!delistedAt && styles.rowDelisted, style]}
      testID={testID ?? `AssetBalance-${ticker}`}
    >
      <AssetName showDelistingWarning ticker={ticker} />
      <BalanceEquivalent {...amounts} />
      {!withoutChevron && (
        <Pressable
          accessibilityLabel={t('balance.asset.open', { ticker })}
          isControl
          onPress={onPress && (() => onPress())}
        >
          <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
        </Pressable>
      )}
    </Pressable>
  );
}

/**
 * The name may shrink, and its texts are cut to one line, while the amounts grow to the far edge.
 * Tabular digits have equal widths, so figures in neighbouring rows line up.
 */
const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
    minHeight: 60,
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.s,
  },
  rowDelisted: { backgroundColor: theme.color.accentRoseA10 },
  name: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.m },
  nameTexts: { flexShrink: 1, gap: SPACE.xxs },
  ticker: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  amounts: { alignItems: 'flex-end', flexGrow: 1, gap: SPACE.xxs },
  figures: { fontVariant: ['tabular-nums'], textAlign: 'right' },
}));
