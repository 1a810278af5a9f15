/*
 * Lists the purchases of one plan, page by page. The query for the plan's ID goes to `InvestList`,
 * which handles paging and the states without rows, and each entry it passes back is drawn as a
 * heading with a small table beneath.
 */
import { View } from 'react-native';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  Divider,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import {
  type AutoInvestPlanHistoryEntry,
  autoInvestPlanHistoryQuery,
} from '../../core/api/autoInvestPlans';
import { AutoInvestPlanHistoryStatus } from '../../core/autoInvestEnums';
import { InvestList } from '../InvestList';

type OfEntry = { item: AutoInvestPlanHistoryEntry };

/**
 * Every status other than `Completed` gets the warning look, including one added later.
 */
function getHistoryStatusBadge(status: AutoInvestPlanHistoryStatus): BadgeMember {
  return status === AutoInvestPlanHistoryStatus.Completed ? BadgeSuccess : BadgeWarning;
}

/** A failed purchase moved nothing: it tells why in place of its amounts. */
function AutoInvestPlanHistoryTable({ item }: OfEntry) {
  const { maybeHide } = useBalanceHidden();
  const { giveCurrency, reason, receiveCurrency, status } = item;
  const isCompleted = status === AutoInvestPlanHistoryStatus.Completed;
  // Spreading a falsy value adds nothing, so rows appear by condition. A completed purchase
  // without a reason has `paid`, `bought` and `price`; one that failed with a reason has `price`
  // and `reason`. The keys also end the translation keys and test IDs, so renaming one affects
  // both.
  const rows = {
    ...(isCompleted && {
      paid: maybeHide(formatMoney(item.giveAmount, giveCurrency)),
      bought: maybeHide(formatMoney(item.receiveAmount, receiveCurrency)),
    }),
    price: formatRate(item.rate, giveCurrency),
    ...(reason && { reason: t(`autoInvest.history.failure.${reason}`, { ticker: giveCurrency }) }),
  };
  // The status has a line of its own because it is drawn as a badge, while the rows after it are
  // plain texts.
  return (
    <View style={styles.table}>
      <View style={styles.line}>
        <Text>{t('autoInvest.history.row.status')}</Text>
        <BadgeSimple
          Badge={getHistoryStatusBadge(status)}
          text={t(`autoInvest.history.status.${status}`)}
        />
      </View>
      {Object.entries(rows).map(([name, text]) => (
        <View key={name} style={styles.line}>
          <Text>{t(`autoInvest.history.row.${name}`)}</Text>
          <Text color="textHead" style={styles.value} testID={`AutoInvest/history/${name}`}>
            {text}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The heading names the currency paid, then the one bought, and the time of the entry. The divider
 * belongs to the item, so the last entry has one too, unlike the list's gaps, which stand only
 * between items.
 */
function AutoInvestPlanHistoryItem({ item }: OfEntry) {
  return (
    <View style={styles.item}>
      <View style={styles.line}>
        <Text font="InterNumbers" variant="h4">
          {`${item.giveCurrency} → ${item.receiveCurrency}`}
        </Text>
        <Text font="InterNumbers" variant="h4">
          {dateFormatSeconds(item.createdAt)}
        </Text>
      </View>
      <AutoInvestPlanHistoryTable item={item} />
      <Divider />
    </View>
  );
}

/**
 * The row key is the entry's `id`, which has to be unique across all loaded pages and not just
 * within one.
 */
export function AutoInvestPlanHistoryList({ externalId }: { externalId: string }) {
  const query = useQueryInfinite(autoInvestPlanHistoryQuery({ externalId }));
  return (
    <InvestList
      empty={{
        text: t('autoInvest.history.empty.text'),
        title: t('autoInvest.history.empty.title'),
      }}
      failedTitle={t('autoInvest.history.failed')}
      keyExtractor={({ id }) => id}
      query={query}
      renderItem={({ item }) => <AutoInvestPlanHistoryItem item={item} />}
    />
  );
}

/**
 * `line` serves both the heading and the table's rows. The value may shrink, so a long failure
 * reason wraps instead of pushing its title aside.
 */
const styles = Styles.create({
  item: { gap: SPACE.m },
  table: { gap: SPACE.xs },
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
  },
  value: { flexShrink: 1, textAlign: 'right' },
});
