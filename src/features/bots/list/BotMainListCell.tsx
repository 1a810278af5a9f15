/*
 * Draws one bot as a pressable card with its market, its alerts and its figures. The row first
 * goes through useBotWhole, which asks for the bot's details if the row is bare and fills it from
 * them; everything on the card is then drawn from the result. A press records the click and opens
 * the details, or runs the caller's onPress instead.
 */
import { View } from 'react-native';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { BotWarningType } from '#/shared/api/core/enums/botEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Pressable, RADIUS, SPACE, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { RunningTime } from '#/shared/time/RunningTime';
import { BotDelistAlert, BotMarketItem } from '../components/BotMarketItem';
import { BotFigure, BotMoney, BotProfit } from '../components/botFigures';
import { botDetailsQuery } from '../core/api/botDetails';
import { type BotListItem, botIsStopped } from '../core/bot';
import { botCaptureDetailsClick } from '../utils/analytics/botCapture';

/**
 * The loose comparison catches both null and undefined. An invested amount of zero is still an
 * amount, so such a row isn't bare.
 */
const isBare = ({ investedAmount }: BotListItem) => investedAmount == null;

/** A row may tell no more than which bot it is; then its details tell the rest. */
function useBotWhole(bot: BotListItem): BotListItem {
  // Hooks can't be called conditionally, so a row that is whole passes a configuration that skips
  // the query.
  const { data: details } = useQuery(isBare(bot) ? botDetailsQuery(bot) : queryConfigSkip());
  // Until the details arrive, or if they fail to, the bare row itself is drawn.
  return details ? recordFill<BotListItem>(bot, details) : bot;
}

type BotMainListCellProps = { bot: BotListItem; onPress?: () => void };

/** A bot in a list. It opens the bot's details, unless the list has something else in mind. */
export function BotMainListCell({ bot: row, onPress }: BotMainListCellProps) {
  const bot = useBotWhole(row);
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { id, market, moneyTicker, stoppedAt, type } = bot;
  // Runs only without an onPress, so a caller that supplies one gets neither the navigation nor
  // the recorded click.
  const open = () => {
    botCaptureDetailsClick({ assets: market, botId: id, botType: type });
    navigation.navigate('BotDetails', { id, type });
  };
  // A bot with a stoppedAt shows that time where others show their value. A bare row keeps the
  // value's line although it has no amount yet, so the card needn't grow if the details bring one;
  // a whole row without a value leaves the line out.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress ?? open}
      style={styles.card}
      testID={`BotMainListCell/${id}`}
    >
      <BotMarketItem
        bot={bot}
        showArrow
        showWarning={bot.warnings?.some((warning) => warning.type === BotWarningType.Warning)}
      />
      {!botIsStopped(bot) && <BotDelistAlert market={market} />}
      <View style={styles.divider} />
      <View>
        <BotFigure title={t('bots.figure.totalProfit')}>
          <BotProfit amount={bot.totalProfit} ratio={bot.totalProfitPercent} ticker={moneyTicker} />
        </BotFigure>
        {stoppedAt ? (
          <BotFigure title={t('bots.figure.stoppedAt')}>{dateFormatSeconds(stoppedAt)}</BotFigure>
        ) : (
          (bot.value || isBare(bot)) && (
            <BotFigure title={t('bots.figure.value')}>
              <BotMoney amount={bot.value?.amount} ticker={moneyTicker} />
            </BotFigure>
          )
        )}
        <BotFigure title={t('bots.figure.invested')}>
          <BotMoney amount={bot.investedAmount} ticker={moneyTicker} />
        </BotFigure>
        <BotFigure title={t('bots.figure.runningTime')}>
          <RunningTime end={bot.stoppedAt} start={bot.createdAt} />
        </BotFigure>
      </View>
    </Pressable>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l, gap: SPACE.m, padding: SPACE.l },
  divider: { backgroundColor: color.border, height: 1 },
}));
