/*
 * Lists the exported files page by page and lets each finished one be downloaded. The list polls
 * while a loaded file is still pending, so a cell turns from a loader into a download button
 * without the user doing anything. Each cell runs its own download, and its result ends in a
 * toast.
 */
import Download from 'lucide-react-native/icons/download';
import ReportIcon from 'lucide-react-native/icons/file-down';
import FileSpreadsheet from 'lucide-react-native/icons/file-spreadsheet';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  ButtonIcon,
  ButtonPlainPrimary,
  Icon,
  Loader,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  toastSuccessShow,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { dateRangeFormat } from '#/shared/time/dateRange';
import {
  downloadExportMutation,
  ExportDownloadStatus,
  type HistoryExportItem,
  historyExportQuery,
} from '../core/api/historyExports';

/** A file is made within seconds, and its user waits for it. */
const EXPORT_POLL_INTERVAL = 1500;

/**
 * One file: what it covers, its period, when it was made, and a button or a loader.
 */
function HistoryReportCell({ exportItem }: { exportItem: HistoryExportItem }) {
  const styles = useStyles(sheet);
  const { date, params, status, subType } = exportItem;
  // `params` can be missing, and the fallback object then leaves both bounds undefined instead of
  // throwing.
  const { from, to } = params ?? {};
  // The state belongs to this cell, so one download shows a loader here and leaves the other
  // buttons usable. Any result but `DONE` shows the error toast.
  const { isPending, run } = useAction(async () => {
    const result = await mutationExecute(downloadExportMutation(), exportItem);
    if (result === ExportDownloadStatus.DONE) toastSuccessShow(t('export.load.done'));
    else toastErrorShow(t('export.load.error'));
  });
  // Three cases: both bounds give a range, `params` without bounds gives the words for all dates,
  // and no `params` at all gives the sign for a missing value. The bounds are compared with
  // undefined, so a `from` of 0 still counts as one.
  const period =
    from !== undefined && to !== undefined
      ? dateRangeFormat({ from: dateFromSeconds(from), to: dateFromSeconds(to) })
      : params
        ? t('filter.row.all.dates')
        : FORMAT_MISSING;
  // The loader covers two waits: the file being made, by `status`, and its download, by
  // `isPending`. It replaces the button, so neither can be pressed into a second run.
  return (
    <View style={styles.cell} testID={`HistoryReport/${status}`}>
      <Icon color="link" Icon={FileSpreadsheet} />
      <View style={styles.texts}>
        <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
          {/* Without its tab, that name would be the one of the spot orders. */}
          {subType === 'collateralOrders'
            ? t('history.report.collateralOrders.name')
            : t(`history.subTab.${subType}`)}
        </Text>
        <Text numberOfLines={1} variant="body-s">
          {period}
        </Text>
        <Text color="textHint" numberOfLines={1} variant="body-s">
          {t('history.report.made', { date: dateFormatSeconds(date) })}
        </Text>
      </View>
      {status === 'pending' || isPending ? (
        <Loader size={24} />
      ) : (
        <ButtonIcon
          accessibilityLabel={t('history.report.download')}
          Button={ButtonPlainPrimary}
          Icon={Download}
          onPress={() => void run()}
          testID="HistoryReportDownload"
        />
      )}
    </View>
  );
}

/** The files that the user has asked for. */
export function HistoryReportList() {
  const styles = useStyles(sheet);
  // `refetchInterval` sees the query's state before `select`, hence its own `pagesFlat`. With
  // twelve files loaded and one pending it returns 1500 and asks again; once none is pending, or
  // before any data has come, it returns false and the polling rests.
  const list = useQueryInfinite(historyExportQuery(), {
    refetchInterval: ({ state: { data } }) =>
      data && pagesFlat(data).some(({ status }) => status === 'pending')
        ? EXPORT_POLL_INTERVAL
        : false,
    select: pagesFlat,
    staleTime: 0,
  });
  const exports = list.data;
  // Only the first load shows this loader. After a failure without data the code goes on to the
  // list, whose empty component then offers a retry.
  if (!exports && !list.isError) return <Loader size={32} style={styles.loader} />;
  return (
    <BaseFlashList
      contentContainerStyle={styles.content}
      data={exports}
      ItemSeparatorComponent={Separator}
      keyExtractor={({ id }) => id}
      ListEmptyComponent={
        exports ? (
          <ResultSimple title={t('history.report.none')} />
        ) : (
          <LoadFailed onRetry={list.refetch} title={t('history.report.failed')} />
        )
      }
      ListHeaderComponent={
        <View style={styles.how}>
          <Text style={{ flex: 1 }}>{t('history.report.how')}</Text>
          <Icon color="iconSecondary" Icon={ReportIcon} />
        </View>
      }
      ListFooterComponent={exports?.length ? <PageFooter list={list} /> : null}
      onEndReached={() => pageNextAsk(list)}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <HistoryReportCell exportItem={item} />}
      withRefresh
    />
  );
}

/**
 * Kept outside the component so that its identity stays the same between renders; a new function
 * each time would remount the separators.
 */
const Separator = () => <View style={{ height: SPACE.m }} />;

/**
 * `texts` takes the width left between icon and button, and `minWidth: 0` lets long names be cut
 * to one line.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  loader: { alignSelf: 'center', marginTop: SPACE.l },
  content: {
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.l,
  },
  cell: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.l,
  },
  how: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingBottom: SPACE.l },
  texts: { flex: 1, gap: SPACE.xxs, minWidth: 0 },
}));
