import TrendingDown from 'lucide-react-native/icons/trending-down';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  colorFromChange,
  Icon,
  RowSimple,
  SPACE,
  Styles,
  Text,
  type TextProps,
} from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { botMoneyFormat } from '../utils/botFormat';

type BotPotentialRoiProps = { ratio: string | undefined; style?: StyleProp<ViewStyle> };

/** It keeps its place while the ratio is unknown. */
export function BotPotentialRoi({ ratio, style }: BotPotentialRoiProps) {
  const color = colorFromChange(Number(ratio ?? 0));
  return (
    <View style={[styles.roi, style]}>
      <Text variant="body-s">{t('bots.main.available.balance.potentialRoi')}</Text>
      <Text color={color} font="InterMedium" variant="body-s">
        {formatRatioAsPercent(ratio, { exact: true, prec: 2 })}
      </Text>
      {ratio !== undefined && (
        <Icon color={color} Icon={ratio.includes('-') ? TrendingDown : TrendingUp} size={16} />
      )}
    </View>
  );
}

type BotMoneyProps = { amount: string | undefined; sign?: boolean; ticker: string };

/** Money of the user's, as a text for a `Text` to hold. It hides when their balances do. */
export function BotMoney({ amount, sign, ticker }: BotMoneyProps) {
  return useBalanceHidden().maybeHide(botMoneyFormat(amount, ticker, { sign }));
}

type BotProfitProps = TextProps & { amount: string; ratio?: string; ticker: string };

/** "+12.50 USDT (+1.25%)", in the colour of a gain or a loss. */
export function BotProfit({ amount, ratio, ticker, ...props }: BotProfitProps) {
  return (
    <Text color={colorFromChange(Number(amount))} font="InterNumbers" {...props}>
      <BotMoney amount={amount} sign ticker={ticker} />
      {ratio != null && ` (${formatRatioAsPercent(ratio, { exact: true, prec: 2, sign: true })})`}
    </Text>
  );
}

/** A figure's name and its value, on one tight line. */
export function BotFigure({ children, title }: { children: ReactNode; title: string }) {
  return <RowSimple style={styles.figure} text={children} title={title} />;
}

const styles = Styles.create({
  figure: { minHeight: 0, paddingVertical: SPACE.xs },
  roi: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
});
