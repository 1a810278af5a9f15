/*
 * Shows a bot's market, type and state as a row, and separately an alert for a market with a
 * currency being delisted. The row draws at once from a guessed market and switches to the real
 * one when its query answers. The alert waits for the real market, since a guess can't stand in
 * for it there.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketIntoCurrencyDelistMeta } from '#/features/markets/core/market/marketCurrencies';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { BotDeactivatedReason, BotStatus } from '#/shared/api/core/enums/botEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  AlertError,
  AlertSimple,
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  Icon,
  SPACE,
  Styles,
  SvgWarningFilled,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { type BotListItem, botIsStopped } from '../core/bot';
import { botMarketIsDemo } from '../core/botMarket';

/**
 * The row needs only these fields, so a list item and any fuller bot object with them both fit.
 */
type BotHead = Pick<BotListItem, 'deactivatedReason' | 'market' | 'status' | 'stoppedAt' | 'type'>;

/** By status or stop reason. */
const STATE_BADGES: Record<string, BadgeMember> = {
  [BotStatus.Active]: BadgeSuccess,
  [BotStatus.Pending]: BadgeInfo,
  [BotStatus.Stopped]: BadgeDefault,
  [BotDeactivatedReason.ManuallyStopped]: BadgeDefault,
  [BotDeactivatedReason.TakeProfit]: BadgeSuccess,
  error: BadgeCritical,
  stopping: BadgeWarning,
};

function BotMarketBadges({ bot }: { bot: BotHead }) {
  const { deactivatedReason, market, status, type } = bot;
  // The whole bot goes to botIsStopped, so the stopped state is not judged here from status alone.
  const isStopped = botIsStopped(bot);
  // A stop reason counts only for a stopped bot; without one, the status is used. A stopped bot
  // with TakeProfit gets the success badge. One with a reason missing from the table gets the
  // warning badge, and the text "stopped" if that reason has no translation. An unlisted status on
  // a bot that isn't stopped gets the default badge, with "unknown" as the fallback text.
  const state = (isStopped && deactivatedReason) || status;
  return (
    <View pointerEvents="none" style={styles.badges}>
      <BadgeSimple Badge={BadgeDefault} text={t(`bots.main.market.${type}.title`)} />
      <BadgeSimple
        Badge={STATE_BADGES[state] ?? (isStopped ? BadgeWarning : BadgeDefault)}
        testID="BotState"
        text={t(`bots.main.market.item.${state}`, {
          defaultValue: t(`bots.main.market.item.${isStopped ? 'stopped' : 'unknown'}`),
        })}
      />
      {botMarketIsDemo(market) && <BadgeSimple Badge={BadgeInfo} text={t('bots.main.demo')} />}
    </View>
  );
}

type BotMarketItemProps = {
  bot: BotHead;
  /** The screen is about this bot. */
  isHeading?: boolean;
  showArrow?: boolean;
  /**
   * This has an effect only together with showArrow.
   */
  showWarning?: boolean;
  size?: number;
};

/** A bot's market, its kind and its state. */
export function BotMarketItem({
  bot,
  isHeading,
  showArrow,
  showWarning,
  size = 24,
}: BotMarketItemProps) {
  // The guess also covers a failed query that has no data, so the icon and the name always have a
  // market to draw.
  const market = useMarketMeta(bot.market).data ?? marketMetaGuess(bot.market);
  return (
    <View style={styles.row}>
      <View style={styles.head}>
        <View style={styles.row}>
          <MarketIcon market={market} size={size} />
          <MarketPairName
            accessibilityRole={isHeading ? 'header' : undefined}
            market={market}
            numberOfLines={1}
            variant="h3"
          />
        </View>
        <BotMarketBadges bot={bot} />
      </View>
      {showArrow && showWarning && <Icon color="accentOrange" Icon={SvgWarningFilled} size={16} />}
      {showArrow && <Icon color="iconSecondary" Icon={ChevronRight} size={20} />}
    </View>
  );
}

/** Nothing, unless a currency of the market is being delisted. */
export function BotDelistAlert({
  market,
  style,
}: {
  market: string;
  style?: StyleProp<ViewStyle>;
}) {
  const { data: meta } = useMarketMeta(market);
  const { data: currencies } = useQuery(currencyListQuery());
  // Until the market's meta arrives this is undefined and nothing shows. The currency list may
  // still be undefined when it is passed on.
  const delisting = meta && marketIntoCurrencyDelistMeta(meta, currencies);
  if (!delisting) return null;
  return (
    <AlertSimple
      Alert={AlertError}
      Icon={TriangleAlert}
      style={style}
      text={t('delistingAnnouncement.description', {
        date: dateFormat(delisting.date, { unit: TimeUnit.Day }),
        ticker: delisting.ticker,
      })}
      title={t('delistingAnnouncement.title')}
    />
  );
}

/**
 * The flex on head takes the free width and pushes the warning and the arrow to the row's end.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  head: { flex: 1, gap: SPACE.s },
  badges: { flexDirection: 'row', gap: SPACE.xs },
});
