/*
 * Shows the user's ongoing auto-invest plans as a row of currency icons with a count, next to a
 * button that creates a plan. The plans come page by page from the shared query; until the first
 * page is there, the waiting view takes the row's place and is given the query. The frame and the
 * icon row both lead to the plan list.
 */
import Plus from 'lucide-react-native/icons/plus';
import { View, type ViewProps } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  ButtonSecondary,
  ButtonSimple,
  Pressable,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardDashboardWidgetType } from '../core/cryptoCardConstants';
import { CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { useCryptoCardAutoInvestPlans } from './widgetData';
import { CryptoCardWidgetFrame, type CryptoCardWidgetProps } from './widgetFrame';

/**
 * Limits the icons only; the count beside them still covers all the loaded plans.
 */
const ICONS_SHOWN = 4;

function CryptoCardAutoInvestCurrencyIcon({
  currencyTicker,
  style,
}: Pick<ViewProps, 'style'> & { currencyTicker: string }) {
  // The ring has a layer background colour, which sets overlapping icons apart from each other.
  const borderColor = useTheme().color.bgLayer1;
  return (
    <View style={[styles.icon, { borderColor }, style]}>
      <TickerIcon size={32} ticker={currencyTicker} />
    </View>
  );
}

export function CryptoCardDashboardAutoInvestWidget(props: CryptoCardWidgetProps) {
  const navigation = useNavigation();
  const query = useCryptoCardAutoInvestPlans();
  // Only the loaded pages are counted, so the text adds a "+" while another page exists: 20 loaded
  // plans with more to come read "20+".
  const plans = query.data && pagesFlat(query.data);
  // Several plans may buy the same currency, and a ticker is also the icon's key, so duplicates
  // must go. Plans for BTC, ETH and BTC give two icons but a count of 3. While plans is undefined
  // the set is simply empty.
  const tickers = [...new Set(plans?.map(({ receiveCurrency }) => receiveCurrency))];
  const open = () => navigation.navigate('AutoInvestPlanList');
  return (
    <CryptoCardWidgetFrame
      {...props}
      onPress={open}
      title={t('cryptoCard.widgets.type.autoInvest.title')}
      type={CryptoCardDashboardWidgetType.AutoInvest}
    >
      {plans ? (
        <View style={styles.row}>
          {plans.length === 0 ? (
            <Text style={styles.grow}>{t('cryptoCard.widgets.autoInvest.empty')}</Text>
          ) : (
            <Pressable accessibilityRole="button" onPress={open} style={styles.plans}>
              {tickers.slice(0, ICONS_SHOWN).map((ticker) => (
                <CryptoCardAutoInvestCurrencyIcon currencyTicker={ticker} key={ticker} />
              ))}
              <Text color="textHead" font="InterMedium" style={styles.count}>
                {t('cryptoCard.widgets.autoInvest.plans', {
                  number: `${plans.length}${query.hasNextPage ? '+' : ''}`,
                })}
              </Text>
            </Pressable>
          )}
          <ButtonSimple
            Button={ButtonSecondary}
            IconLeft={Plus}
            onPress={() => navigation.navigate('CryptoCardAutoInvestCreate')}
            size="s"
            testID="NewPlan"
            text={t('cryptoCard.widgets.autoInvest.create')}
          />
        </View>
      ) : (
        <CryptoCardPageWaiting failed={t('cryptoCard.widgets.failed')} queries={[query]} />
      )}
    </CryptoCardWidgetFrame>
  );
}

/**
 * Each icon moves left by SPACE.s to overlap the one before it; the same padding on "plans" makes
 * up for the first icon's shift, so the two values must change together.
 */
const styles = Styles.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.m,
    paddingBottom: SPACE.s,
  },
  grow: { flex: 1 },
  plans: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, paddingLeft: SPACE.s },
  count: { marginLeft: SPACE.s },
  icon: { borderRadius: 24, borderWidth: 1, marginLeft: -SPACE.s, overflow: 'hidden' },
});
