/*
 * Shows the worth of all the user holds, split either by asset or by wallet. The widget waits for
 * balances and rates together, then hands the computed wealth to Wealth, which keeps the chosen
 * tab and draws the rows. Lists arrive already ranked and without worthless entries, so this code
 * only cuts and formats them. The frame and the "more assets" row both open the total balance.
 */
import Bot from 'lucide-react-native/icons/bot';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import Lock from 'lucide-react-native/icons/lock';
import Scale from 'lucide-react-native/icons/scale';
import Sprout from 'lucide-react-native/icons/sprout';
import Wallet from 'lucide-react-native/icons/wallet';
import { type ReactNode, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { balanceNavigateTo } from '#/features/balance/utils/balanceNavigation';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  type IconDrawing,
  IconFramed,
  type IconProps,
  Pressable,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  type ThemeColorName,
  useTheme,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { Decimal } from '#/shared/other/decimal';
import { CryptoCardDashboardWidgetType } from '../core/cryptoCardConstants';
import {
  useCryptoCardBalanceHidden,
  useCryptoCardFormatEquivalent,
} from '../core/useCryptoCardAmounts';
import { CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import type { CryptoCardWealth, CryptoCardWealthWallet } from './totalWealth';
import { useCryptoCardTotalWealth, useCryptoCardWealthQueries } from './widgetData';
import { CryptoCardWidgetFrame, type CryptoCardWidgetProps } from './widgetFrame';

/**
 * The assets come largest first, so the cut leaves out the smallest ones.
 */
const ASSETS_SHOWN = 3;
/**
 * The names type the tab state and end the translation keys of the titles, so a new tab needs a
 * text and a branch in Wealth.
 */
const TABS = ['crypto', 'wallet'] as const;

/**
 * The Record type demands an entry for each wallet, so one added to the wealth calculation won't
 * compile until it has an icon and a colour here.
 */
const WALLET_LOOKS: Record<CryptoCardWealthWallet, [IconDrawing, ThemeColorName]> = {
  bots: [Bot, 'accentGrey'],
  earn: [Sprout, 'accentGreen'],
  hold: [Lock, 'accentGrey'],
  main: [Wallet, 'accentBlue'],
  margin: [Scale, 'accentRed'],
  spot: [ChartCandlestick, 'accentOrange'],
};

function CryptoCardTotalWealthBalanceIcon({
  balanceType,
  color,
  ...props
}: Omit<IconProps, 'Icon'> & { balanceType: CryptoCardWealthWallet }) {
  // The wallet's colour is only a default, and a colour passed in wins. The size of 24 stands
  // before the spread for the same reason.
  const [Drawing, ownColor] = WALLET_LOOKS[balanceType];
  return <IconFramed size={24} {...props} color={color ?? ownColor} Icon={Drawing} />;
}

export function CryptoCardDashboardTotalWealthWidget(props: CryptoCardWidgetProps) {
  const navigation = useNavigation();
  // The wealth hook reads these same two queries but returns only their result; they are taken
  // here as well so that the waiting view can follow them. The tuple is readonly, hence the copy
  // made for the prop.
  const queries = useCryptoCardWealthQueries();
  const wealth = useCryptoCardTotalWealth();
  return (
    <CryptoCardWidgetFrame
      {...props}
      onPress={() => balanceNavigateTo(navigation, { type: 'total' })}
      title={t('cryptoCard.widgets.type.totalWealth.title')}
      type={CryptoCardDashboardWidgetType.TotalWealth}
    >
      {wealth ? (
        <Wealth {...wealth} />
      ) : (
        <CryptoCardPageWaiting failed={t('cryptoCard.widgets.failed')} queries={[...queries]} />
      )}
    </CryptoCardWidgetFrame>
  );
}

/**
 * Rendered only when the wealth is known, so the total and both lists are always present, though
 * the lists may be empty.
 */
function Wealth({ assets, total, wallets }: CryptoCardWealth) {
  // The choice lives as long as this component: should the wealth become unknown and the waiting
  // view return, the next mount starts at "crypto" again.
  const [tab, setTab] = useState<(typeof TABS)[number]>('crypto');
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { formatAsEquivalent } = useCryptoCardFormatEquivalent();
  // Worths are computed in the stable coin, so that is the currency to convert from. The total and
  // each row share this function, which keeps their format and their hiding the same.
  const worthText = (worth: Decimal) =>
    maybeHide(formatAsEquivalent(worth, { currency: CURRENCY_STABLE, currencyIsShown: true }));

  // The empty text depends on the assets alone and appears on either tab. With five assets the
  // crypto tab shows three rows and then "+2"; with three or fewer the extra row is absent.
  // Wallets aren't cut, as there are at most six.
  return (
    <>
      <View style={styles.total}>
        <Text numberOfLines={1} testID="TotalWealth" variant="h3">
          {worthText(total)}
        </Text>
        <TabsSimple
          onValueChange={setTab}
          selectedValue={tab}
          size="s"
          tabTestID="WealthTab"
          titleOf={(name) => t(`cryptoCard.totalWealth.tab.${name}`)}
          values={TABS}
        />
      </View>
      {assets.length === 0 && <Text style={styles.cell}>{t('cryptoCard.totalWealth.empty')}</Text>}
      {tab === 'wallet' &&
        wallets.map(({ wallet, worth }) => (
          <WealthCell
            icon={<CryptoCardTotalWealthBalanceIcon balanceType={wallet} />}
            key={wallet}
            title={t(`cryptoCard.totalWealth.wallet.${wallet}`)}
            worth={worthText(worth)}
          />
        ))}
      {tab === 'crypto' &&
        assets
          .slice(0, ASSETS_SHOWN)
          .map(({ amount, ticker, worth }) => (
            <WealthCell
              icon={<TickerIcon size={32} ticker={ticker} />}
              key={ticker}
              text={maybeHide(formatAmount(amount, { currency: ticker }))}
              title={ticker}
              worth={worthText(worth)}
            />
          ))}
      {tab === 'crypto' && assets.length > ASSETS_SHOWN && (
        <CryptoCardTotalWealthMoreAssetCell amount={assets.length - ASSETS_SHOWN} />
      )}
    </>
  );
}

/**
 * The icon, title and worth are already prepared by the caller, so hiding and currency are settled
 * before a row is drawn. Wallet rows give no text, since a wallet can hold several currencies and
 * has no single amount.
 */
type CellProps = { icon: ReactNode; text?: string; title: string; worth: string };

function WealthCell({ icon, text, title, worth }: CellProps) {
  return (
    <View style={styles.cell}>
      {icon}
      <View style={styles.words}>
        <Text color="textHead" font="InterMedium" numberOfLines={1}>
          {title}
        </Text>
        {text && <Text variant="body-s">{text}</Text>}
      </View>
      <Text color="textHead" font="InterMedium">
        {worth}
      </Text>
    </View>
  );
}

type MoreProps = Pick<ViewProps, 'style'> & { amount: number; onLongPress?: () => void };

/**
 * The amount is the number of assets left out, not a sum of money, so it is shown even when
 * balances are hidden.
 */
function CryptoCardTotalWealthMoreAssetCell({ amount, onLongPress, style }: MoreProps) {
  const navigation = useNavigation();
  const backgroundColor = useTheme().color.accentGreenA40;
  return (
    <Pressable
      accessibilityRole="button"
      onLongPress={onLongPress}
      onPress={() => balanceNavigateTo(navigation, { type: 'total' })}
      style={[styles.cell, style]}
      testID="MoreAssets"
    >
      <View style={[styles.more, { backgroundColor }]}>
        <Text color="textHead" font="InterMedium" variant="body-s">
          +{amount}
        </Text>
      </View>
      <Text color="textHead" font="InterMedium" numberOfLines={1}>
        {t('cryptoCard.totalWealth.moreAssets')}
      </Text>
    </Pressable>
  );
}

/**
 * The "more" badge is a circle of 32, the size of the ticker icons above it, so that the titles of
 * all the crypto rows start at the same place.
 */
const styles = Styles.create({
  total: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.s,
    justifyContent: 'space-between',
    marginBottom: SPACE.xs,
  },
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: SPACE.s },
  words: { flex: 1 },
  more: { alignItems: 'center', borderRadius: 16, height: 32, justifyContent: 'center', width: 32 },
});
