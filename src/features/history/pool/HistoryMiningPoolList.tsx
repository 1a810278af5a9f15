/*
 * Lists the user's mining pool rewards with chips for the date, the status and the miner account,
 * and opens the details screen of a pressed one. Each item joins a reward with the user's
 * transaction, and a cell draws on both. The filters become the list query and the export request
 * through one function. The account names come from a query of their own, so that chip can gain
 * its choices after the list is already shown.
 */
import { useMiningPoolAccounts } from '#/features/miningPool/core/api/miningPoolAccounts';
import { MiningPoolRewardStatus } from '#/shared/api/core/enums/miningPoolEnums';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import { HistoryMainCell } from '../components/HistoryMainCell';
import { HistoryFilterDate } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import {
  type HistoryMiningPoolReward,
  historyMiningPoolRewardId,
  historyMiningPoolRewardListQuery,
} from './core/historyMiningPool';

/**
 * The handler gets the whole item, not an id, because the id has to be worked out from it and may
 * be missing.
 */
type HistoryMiningPoolCellProps = {
  reward: HistoryMiningPoolReward;
  onSelect?: (reward: HistoryMiningPoolReward) => void;
};

/**
 * The date and the status come from the reward, the amount and the currency from the transaction.
 * The id shown is the transaction's externalId, or an empty string without one, whereas the testID
 * uses the reward's own id. Any status but Successful is drawn in orange.
 */
function HistoryMiningPoolCell({ onSelect, reward }: HistoryMiningPoolCellProps) {
  const { createdAt, id, status } = reward.reward;
  const { amount, currency, externalId } = reward.userTransaction;
  return (
    <HistoryMainCell
      amount={formatMoney(amount, currency)}
      date={dateFormatSeconds(createdAt)}
      id={externalId ?? ''}
      onPress={() => onSelect?.(reward)}
      status={t(`history.status.${status}`)}
      statusColor={status === MiningPoolRewardStatus.Successful ? 'accentGreen' : 'accentOrange'}
      testID={`HistoryMiningPool/${id}`}
    />
  );
}

/**
 * The account is held by its name, the same text that the chip shows.
 */
type Filters = { account?: string; date?: DateRange; status?: MiningPoolRewardStatus };

type HistoryMiningPoolListFilterProps = Filters & { onChange: (change: Partial<Filters>) => void };

function HistoryMiningPoolListFilter(props: HistoryMiningPoolListFilterProps) {
  const { account, date, onChange, status } = props;
  const capture = useHistoryFilterCapture();
  // Empty until the accounts have loaded, and also if they fail to, so the chip gets no names to
  // offer while the rest of the filters go on working. The names are the user's own data, which is
  // why labelOf returns them as they are instead of looking up a translation.
  const names = useMiningPoolAccounts().data?.map(({ name }) => name) ?? [];
  return (
    <>
      <HistoryFilterDate
        date={date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, (value?: DateRange) =>
          onChange({ date: value }),
        )}
      />
      <HistoryFilterChoice
        allLabel={t('filter.row.all.status')}
        labelOf={(value) => t(`history.status.${value}`)}
        onSelect={capture(LiteCaptureHistoryFilter.MiningStatus, (value) =>
          onChange({ status: value }),
        )}
        testID="HistoryFilterStatus"
        title={t('filters.rows.status')}
        value={status}
        values={Object.values(MiningPoolRewardStatus)}
      />
      <HistoryFilterChoice
        allLabel={t('filter.row.all.miner')}
        labelOf={(name) => name}
        onSelect={capture(LiteCaptureHistoryFilter.MiningAccount, (value) =>
          onChange({ account: value }),
        )}
        testID="HistoryFilterMiner"
        title={t('filter.rows.miner')}
        value={account}
        values={names}
      />
    </>
  );
}

/**
 * The account and the status keep their names in the request; only the date is converted. There is
 * no ticker here, unlike in the launchpad list.
 */
const searchOf = ({ account, date, status }: Filters) => ({
  ...historyDateIntoFilters(date),
  account,
  status,
});

/**
 * Kept at module level, as it depends on nothing but its arguments.
 */
const chips = (filters: Filters, onChange: (change: Partial<Filters>) => void) => (
  <HistoryMiningPoolListFilter {...filters} onChange={onChange} />
);

/** What the user has earned in the mining pool. */
export function HistoryMiningPoolList(_props: HistoryListProps) {
  // The search text in the props is left unread. Items are keyed by historyMiningPoolRewardId
  // because their ids sit inside the nested objects, not at the top of the item.
  const navigation = useNavigation();
  return (
    <HistoryFilteredList
      chips={chips}
      filtersAtFirst={{}}
      keyOf={historyMiningPoolRewardId}
      query={(filters) => historyMiningPoolRewardListQuery(searchOf(filters))}
      renderItem={(item) => (
        <HistoryMiningPoolCell
          onSelect={(reward) => {
            // The same function that keys the list gives the id for the details screen, so a row
            // and its details refer to the same record. It can come back empty, and then the press
            // does nothing, since the screen couldn't be told what to show.
            const id = historyMiningPoolRewardId(reward);
            if (id) navigation.navigate('HistoryMiningPoolRewardDetails', { id });
          }}
          reward={item}
        />
      )}
      report={{
        // The export covers what the chips select, as it is built from the same parameters as the
        // list.
        request: (filters) => ({ exportType: 'miningPool', ...searchOf(filters) }),
        title: t('export.title.miningPool'),
      }}
    />
  );
}
