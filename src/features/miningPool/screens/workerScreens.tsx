/*
 * Draws two screens of the mining pool: a list of workers with a search field and a status filter,
 * and the performance of one worker. Both exported screens hand their route parameters to
 * MiningPoolAccess and draw their content from the `by` it passes back, which then goes into every
 * query below. Pressing a row opens the second screen with that same `by` and the worker's name. A
 * `by` with a linkId gets no button to create alerts and no download. The search text, status
 * choice and time frame are local state, so the `key` given to the inner component decides when
 * they start over.
 */
import { keepPreviousData } from '@tanstack/react-query';
import { useState } from 'react';
import { View } from 'react-native';
import {
  MiningPoolTimeFrame,
  MiningPoolWorkerStatus,
} from '#/shared/api/core/enums/miningPoolEnums';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  Card,
  FieldDropList,
  FieldFormInputSearch,
  HTable,
  type ModalProps,
  modalPresent,
  Pressable,
  Screen,
  ScreenPagedList,
  SPACE,
  Styles,
  Text,
  useSearch,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { MiningPoolAlertCell, MiningPoolAlertCreateButton } from '../components/alerts';
import {
  MiningPoolAbsent,
  MiningPoolAccess,
  MiningPoolNotFound,
  miningPoolErrorIsAbsence,
  useMiningPoolHeader,
  useNavigationRouteConsumed,
} from '../components/MiningPoolAccess';
import {
  HashrateCells,
  MiningPoolHTableCell,
  MiningPoolWorkerStatusBadge,
  MiningPoolWorkerStatusIcon,
  miningPoolWorkerStatusLabel,
  PoolLine,
} from '../components/MiningPoolDashboardSection';
import {
  MiningPoolPerformanceChartFilter,
  MiningPoolPerformanceChartSection,
  MiningPoolPerformanceTable,
} from '../components/performance';
import { LIVE, type MiningPoolBy } from '../core/api/miningPoolRequest';
import {
  type MiningPoolWorker,
  miningPoolPerformanceByWorkerQuery,
  miningPoolWorkerSummaryQuery,
  miningPoolWorkersQuery,
} from '../core/api/miningPoolWorkers';
import {
  miningPoolAlertCreateInitialValues,
  miningPoolAlertCreateInitialValuesByWorker,
  miningPoolHashrateText,
} from '../core/miningPoolFigures';
import { miningPoolExport, miningPoolWorkerDownload } from '../utils/miningPoolExport';

/**
 * 'all' stands in front of the enum's values and means no filter; Workers turns it into undefined
 * before it queries. The type is derived from this list, so a status added to the enum reaches the
 * modal's options and the check of the route's status without another edit here.
 */
const STATUSES = ['all', ...Object.values(MiningPoolWorkerStatus)] as const;
type StatusChoice = (typeof STATUSES)[number];

/**
 * Resolves with the key the user picks. Closing goes through onReject instead, so the
 * `then(setChoice)` in Workers doesn't run and the old choice stays. The payload is the current
 * choice, shown as the selected option.
 */
function MiningPoolWorkerStatusSelectModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<StatusChoice, StatusChoice>) {
  const options = STATUSES.map((key) => ({ key, label: miningPoolWorkerStatusLabel(key) }));
  return (
    <ModalSelect
      onClose={onReject}
      onSelect={onResolve}
      options={options}
      testID="MiningPoolWorkerStatusSelectModal"
      title={t('miningPool.workers.status')}
      value={payload}
    />
  );
}

/**
 * Spreads `by` into the parameters so that the next screen looks at the same account or link as
 * the list. The larger figure is the current hashrate, the smaller one below it that of 24 hours.
 */
function WorkerRow({ by, worker }: { by: MiningPoolBy; worker: MiningPoolWorker }) {
  const navigation = useNavigation();
  return (
    <Pressable
      onPress={() =>
        navigation.navigate('MiningPoolWorkerPerformance', { ...by, workerName: worker.name })
      }
      style={styles.row}
      testID={`Worker/${worker.name}`}
    >
      <View style={styles.name}>
        <Text color="textHead" numberOfLines={1}>
          {worker.name}
        </Text>
        <MiningPoolWorkerStatusBadge status={worker.status} />
      </View>
      <View style={{ alignItems: 'flex-end' }}>
        <Text color="textHead" font="InterNumbers">
          {miningPoolHashrateText(worker.hashrate)}
        </Text>
        <Text color="textHint" variant="body-s">
          {t('miningPool.worker.day', { hashrate: miningPoolHashrateText(worker.hashrate24h) })}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * Runs its own summary query, so the list doesn't wait for it. While there is no summary, whether
 * it is loading or has failed, a cell with a dash holds the place in the table.
 */
function AccountAlert({ by }: { by: MiningPoolBy }) {
  // Kept in a variable because it is used twice: by useQuery here and by recordRead below. Both
  // must get the same config, so that the button's `read` and its initial values concern the same
  // record.
  const config = miningPoolWorkerSummaryQuery({ by });
  const summary = useQuery(config).data;
  if (!summary) {
    return <MiningPoolHTableCell label={t('miningPool.alert.cell')}>—</MiningPoolHTableCell>;
  }
  // With a linkId the expression is false and the cell shows the alert without the button.
  return (
    <MiningPoolAlertCell alertPercent={summary.alertPercent}>
      {!by.linkId && (
        <MiningPoolAlertCreateButton
          accountName={by.accountName}
          initialValues={miningPoolAlertCreateInitialValues(summary)}
          read={recordRead(config, miningPoolAlertCreateInitialValues)}
        />
      )}
    </MiningPoolAlertCell>
  );
}

/**
 * Search, status and paging meet here: the two filters become arguments of one infinite query, and
 * the list draws its pages below a header that holds the filters themselves.
 */
function Workers({ by, initialStatus }: { by: MiningPoolBy; initialStatus: string | undefined }) {
  const { form, value } = useSearch();
  // The status comes from the route as a plain string, so it is looked up in STATUSES and not
  // cast: an unknown one such as 'foo' finds nothing and becomes 'all'. useState reads this value
  // on the first render only; a later status takes effect through the `key` set in
  // MiningPoolWorkersScreen.
  const [choice, setChoice] = useState<StatusChoice>(
    STATUSES.find((each) => each === initialStatus) ?? 'all',
  );
  const status = choice === 'all' ? undefined : choice;
  // Blank input counts as no search: ' rig ' becomes 'rig', and a few spaces become undefined. The
  // choice of the empty text below relies on this too.
  const name = value.trim() || undefined;
  const query = useQueryInfinite(miningPoolWorkersQuery({ by, name, status }), LIVE);
  // An element, not a component defined during render. Such a component would be a new type on
  // each render, so React would mount the header anew and the search field would lose its focus
  // while the user types.
  const header = (
    <View style={{ gap: SPACE.l, paddingBottom: SPACE.s }}>
      <MiningPoolPerformanceTable by={by}>
        <AccountAlert by={by} />
      </MiningPoolPerformanceTable>
      <PoolLine style={{ gap: SPACE.s }}>
        <FieldFormInputSearch
          control={form.control}
          name="search"
          placeholder={t('miningPool.workers.search.placeholder')}
          style={{ flex: 1 }}
        />
        <FieldDropList
          onPress={() => modalPresent(MiningPoolWorkerStatusSelectModal, choice).then(setChoice)}
          size="l"
          testID="WorkerStatusSelect"
          value={miningPoolWorkerStatusLabel(choice)}
          willNeverError
        >
          {status && <MiningPoolWorkerStatusIcon size={18} status={status} />}
        </FieldDropList>
      </PoolLine>
    </View>
  );
  // An empty result has two meanings. With a name or status set, nothing matched; with neither,
  // there are no workers, and a text is shown as well. Rows are keyed by worker name, so names
  // have to be unique within the list.
  return (
    <Screen testID="MiningPoolWorkers">
      <ScreenPagedList
        empty={
          name || status
            ? { title: t('miningPool.workers.noMatch') }
            : {
                text: t('miningPool.workers.empty.text'),
                title: t('miningPool.workers.empty.title'),
              }
        }
        keyExtractor={(worker) => worker.name}
        ListHeaderComponent={header}
        query={query}
        renderItem={({ item }) => <WorkerRow by={by} worker={item} />}
        testID="MiningPoolWorkerList"
      />
    </Screen>
  );
}

/**
 * Takes `status` out, since it is for the filter and not for MiningPoolAccess. As the `key`, it
 * remounts Workers when a different status arrives, which applies the new filter but also clears
 * the search. The `?? {}` lets the screen open without parameters.
 */
export function MiningPoolWorkersScreen() {
  const { status, ...params } = useNavigationRouteConsumed<'MiningPoolWorkers'>() ?? {};
  useMiningPoolHeader('miningPool.workers.title');
  return (
    <MiningPoolAccess {...params} permission="workers">
      {({ by }) => <Workers by={by} initialStatus={status} key={status} />}
    </MiningPoolAccess>
  );
}

/**
 * The hooks stand above the early returns, as React needs them to run in the same order on each
 * render.
 */
function WorkerPerformance({ by, workerName }: { by: MiningPoolBy; workerName: string }) {
  const [timeFrame, setTimeFrame] = useState<MiningPoolTimeFrame>(MiningPoolTimeFrame.FiveMinutes);
  // Used by the query and again by recordRead for the alert button. The time frame is part of it,
  // so choosing another one in the chart's filter asks for the worker anew.
  const config = miningPoolPerformanceByWorkerQuery({ by, timeFrame, workerName });
  // Keeps the previous time frame's answer as placeholder while the next one loads. Without it
  // `data` would be undefined after each switch, and the whole screen would give way to
  // MiningPoolAbsent.
  const query = useQuery(config, {
    ...LIVE,
    placeholderData: keepPreviousData,
  });
  const worker = query.data;
  // Comes before the check of the data, because a query can hold older data together with the
  // error of a later fetch. A worker that has since gone is then shown as not found and not with
  // its old figures.
  if (miningPoolErrorIsAbsence(query.error)) return <MiningPoolNotFound name="worker.notFound" />;
  // Handles what is left without data: the first load, and errors other than absence.
  if (!worker) return <MiningPoolAbsent queries={[query]} />;

  const isOwner = !by.linkId;
  // The report ends at the last point of the chart's data and not at the present time. If there
  // are no points, `latest` and with it `download` are undefined, and the filter gets no download
  // handler. The Download is built inside a function so that an error in building it falls into
  // miningPoolExport's own handling.
  const latest = worker.performance.at(-1);
  const download =
    latest &&
    (() =>
      miningPoolExport(() =>
        miningPoolWorkerDownload(by.accountName, workerName, dateFromSeconds(latest.time)),
      ));
  // The cards may show the placeholder's figures, but the chart gets undefined instead: its points
  // belong to the previous time frame and would be drawn under the newly chosen one.
  return (
    <Screen testID="MiningPoolWorkerPerformance">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <PoolLine>
          <Text.Heading style={{ flexShrink: 1 }}>{worker.name}</Text.Heading>
          <MiningPoolWorkerStatusBadge status={worker.status} />
        </PoolLine>
        <Card>
          <HTable>
            <HashrateCells figures={worker} />
            <MiningPoolHTableCell
              label={t('miningPool.worker.lastShare')}
              // The cell beside it has a third line.
              style={{ justifyContent: 'flex-start' }}
            >
              {dateFormatSeconds(worker.lastShareAt)}
            </MiningPoolHTableCell>
            <MiningPoolAlertCell alertLimit={worker.alertLimit} alertPercent={worker.alertPercent}>
              {isOwner && (
                <MiningPoolAlertCreateButton
                  accountName={by.accountName}
                  initialValues={miningPoolAlertCreateInitialValuesByWorker(worker)}
                  read={recordRead(config, miningPoolAlertCreateInitialValuesByWorker)}
                  workerName={workerName}
                />
              )}
            </MiningPoolAlertCell>
          </HTable>
        </Card>
        <Card>
          <MiningPoolPerformanceChartFilter
            onDownload={isOwner ? download : undefined}
            onTimeFrameSelect={setTimeFrame}
            timeFrame={timeFrame}
          />
          <MiningPoolPerformanceChartSection
            alertLimit={worker.alertLimit}
            query={{
              data: query.isPlaceholderData ? undefined : worker,
              error: query.error,
              refetch: query.refetch,
            }}
            timeFrame={timeFrame}
          />
        </Card>
      </Screen.Content>
    </Screen>
  );
}

/**
 * A route without a worker name ends in the not-found view, drawn inside MiningPoolAccess like the
 * regular content. The `key` gives each worker a fresh state, so moving from one to another starts
 * again at five minutes.
 */
export function MiningPoolWorkerPerformanceScreen() {
  const { workerName, ...params } = useRoute<'MiningPoolWorkerPerformance'>().params ?? {};
  useMiningPoolHeader('miningPool.worker.title');
  return (
    <MiningPoolAccess {...params} permission="workers">
      {({ by }) =>
        workerName ? (
          <WorkerPerformance by={by} key={workerName} workerName={workerName} />
        ) : (
          <MiningPoolNotFound name="worker.notFound" />
        )
      }
    </MiningPoolAccess>
  );
}

/**
 * `flex: 1` on the name gives it the width the hashrates leave over, so a long name is cut to one
 * line and doesn't push them out.
 */
const styles = Styles.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 64,
    paddingVertical: SPACE.s,
  },
  name: { alignItems: 'flex-start', flex: 1, gap: SPACE.xxs },
});
