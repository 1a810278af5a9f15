/*
 * Renders the row at the top of a bot form: the market's icon, its formatted name and the amount
 * invested in the bot. Name and amount come straight from the bot passed in, while the icon
 * depends on market metadata looked up by the bot's market. Both hooks run on every render, before
 * any markup is built.
 */
import { View } from 'react-native';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CurrencyIcon, SPACE, Styles, Text } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import type { BotDetails } from '../core/bot';
import { botAmountFormat } from '../utils/botFormat';

/** Which bot a form is about to change. */
export function BotFormHeading({ bot }: { bot: BotDetails }) {
  // The data may be undefined, so the icon's url is read with optional chaining and the heading
  // renders without waiting for it.
  const { data: market } = useMarketMeta(bot.market);
  // Wraps the amount after formatting, so number and ticker pass through the balance hiding
  // together.
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={styles.heading}>
      <CurrencyIcon size={40} url={market?.stockImage} />
      <View>
        <Text variant="h4">{formatMarket(bot.market)}</Text>
        <Text variant="body-s">
          {t('bots.edit.invested', {
            value: maybeHide(botAmountFormat(bot.investedAmount, bot.moneyTicker)),
          })}
        </Text>
      </View>
    </View>
  );
}

const styles = Styles.create({
  heading: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginBottom: SPACE.xs },
});
