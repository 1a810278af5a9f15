/*
 * Lists the user's plans as cards, with the overall result and a filter above them. The chosen
 * filter is held in local state and goes into the plans query, so a change of tab asks for another
 * list, while the summary is read without it and stays the same for each tab. A card draws its
 * figures from the plan it is handed and fetches only the preset, for the icons. Pressing a card
 * leads to the plan's detail.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { InvestFigures, InvestSummaryHead } from '#/features/autoInvest/components/InvestFigures';
import { InvestList } from '#/features/autoInvest/components/InvestList';
import { investPnlFormat } from '#/features/autoInvest/utils/autoInvestFormat';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Card,
  Divider,
  Pressable,
  Row,
  SPACE,
  Styles,
  TabsSimple,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { type BundlePlan, bundlesPerfQuery, bundlesPlansQuery } from '../../core/api/bundlePlans';
import { bundlesPresetDetailQuery } from '../../core/api/bundlePresets';
import { BundlePlansFilter, BundleStatus } from '../../core/bundlesEnums';
import { bundlesFormatInterval, bundlesTickers } from '../../utils/bundlesFormat';
import { BundlesCurrencyIcons } from '../presets/BundlesPresetImage';
import { BundlesStatusBadge } from './planRows';

/**
 * A short row of logos leaves room beside it for the title and the status badge.
 */
const ICONS_SHOWN = 4;

/**
 * Each cell asks for the preset's detail by id to learn its tickers. Until the answer is there,
 * `preset` is undefined and bundlesTickers is called with that.
 */
function BundlesPlansCellIcons({ presetId }: { presetId: string }) {
  const preset = useQuery(bundlesPresetDetailQuery({ id: presetId })).data;
  return <BundlesCurrencyIcons maxVisible={ICONS_SHOWN} tickers={bundlesTickers(preset)} />;
}

/**
 * Two ids meet here. `plan.id` names the plan itself and goes to the detail screen under the
 * parameter name bundleId, while `plan.bundleId` names the preset and serves the icons and the
 * testID. Swapping them would look up the wrong record.
 */
function BundlesPlansCell({ plan }: { plan: BundlePlan }) {
  const navigation = useNavigation();
  const { nextPurchaseAt, quoteCurrency, status } = plan;
  const { maybeHide } = useBalanceHidden();
  // Hidden before it is joined with the interval, so the interval stays readable when balances are
  // hidden.
  const amount = maybeHide(formatMoney(plan.amount, quoteCurrency));
  // The line about the next purchase needs both an active plan and a time. The `!!` turns a 0 into
  // false, because a bare 0 would be rendered as text outside a Text, which React Native rejects.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigation.navigate('BundlesPlanDetail', { bundleId: plan.id })}
      testID={`BundlesPlan/${plan.bundleId}`}
    >
      <Card>
        <View style={styles.head}>
          <BundlesPlansCellIcons presetId={plan.bundleId} />
          <Row.TextBlock
            subTitle={`${amount} · ${bundlesFormatInterval(plan.interval)}`}
            title={plan.bundle.title}
          />
          <BundlesStatusBadge status={status} />
        </View>
        <Divider />
        <InvestFigures
          invested={formatMoney(plan.invested, quoteCurrency, { prec: 2 })}
          pnl={investPnlFormat(plan.pnl, quoteCurrency)}
          pnlPerc={plan.pnlPerc}
        />
        {status === BundleStatus.Active && !!nextPurchaseAt && (
          <Text variant="body-s">
            {t('autoInvest.schedule.next', { date: dateFormatSeconds(nextPurchaseAt) })}
          </Text>
        )}
      </Card>
    </Pressable>
  );
}

/** The user's plans, ongoing or deactivated, under what all of them have come to. */
export function BundlesMyPlansSection() {
  const [filter, setFilter] = useState<BundlePlansFilter>(BundlePlansFilter.Ongoing);
  const plans = useQueryInfinite(bundlesPlansQuery({ statuses: filter }));
  const summary = useQuery(bundlesPerfQuery());
  // The tabs come from the enum's values, so a value added to BundlePlansFilter gets a tab by
  // itself but also needs a string under bundles.plans.
  const head = (
    <View style={styles.above}>
      <InvestSummaryHead query={summary} />
      <TabsSimple
        onValueChange={setFilter}
        selectedValue={filter}
        size="s"
        tabTestID="BundlesFilter"
        titleOf={(value) => t(`bundles.plans.${value}`)}
        values={Object.values(BundlePlansFilter)}
      />
    </View>
  );
  return (
    <InvestList
      empty={{ text: t('bundles.plans.empty.text'), title: t('bundles.plans.empty.title') }}
      failedTitle={t('autoInvest.plans.failed')}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={head}
      query={plans}
      renderItem={({ item }) => <BundlesPlansCell plan={item} />}
    />
  );
}

const styles = Styles.create({
  above: { paddingVertical: SPACE.l },
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
});
