/*
 * Shows the history of deposit addresses, narrowed by network and by dates. The screen owns both
 * filters and hands them to AddressesList, which turns them into an infinite query and draws its
 * pages. The network comes from the route or from the modal, whose answer returns to the screen
 * through the promise of `modalPresent`. Each cell decides for itself whether its address may be
 * shown, because an address without a needed memo is held back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { HistoryFilter, HistoryFilterContainer } from '#/features/history/components/HistoryFilter';
import { HistoryFilterModal } from '#/features/history/components/HistoryFilterChoice';
import { HistoryMainSkeleton } from '#/features/history/components/HistoryMainSkeleton';
import { HistoryFilterDate } from '#/features/history/components/historyFilters';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import {
  BaseBone,
  BaseFlashList,
  HistoryRowCopy,
  LoadFailed,
  type ModalProps,
  modalPresent,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  RowSimple,
  Screen,
  ScreenStateNotAuthorized,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useRemoveInsets,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import { dateToSeconds } from '#/shared/time/date';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import {
  type DepositAddressHistoryRow,
  type DepositNetwork,
  depositMemoIsNeeded,
  historyAddressQuery,
  historyNetworksQuery,
} from '../core/api/depositAddresses';

/** Nothing stands for all networks. */
type Selection = DepositNetwork | undefined;

const PLACEHOLDERS = Array.from({ length: 15 }, (_, index) => index);

const labelOf = ({ code, name }: DepositNetwork) => `${name} (${code})`;

/**
 * Resolves with the chosen network, or with undefined for all networks. Closing goes through
 * `onReject` instead, so a cancel is not mistaken for the choice of all networks.
 */
function DepositFilterAddressModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<Selection, Selection>) {
  const styles = useStyles(sheet);
  // The empty default keeps the option for all networks on offer when the load fails; the failure
  // notice then stands below it.
  const { data: networks = [], isError, isPending, refetch } = useQuery(historyNetworksQuery());
  return (
    <HistoryFilterModal fullscreen onClose={onReject} title={t('depositAddress.modal.title')}>
      {isPending ? (
        <Skeleton>
          {PLACEHOLDERS.map((key) => (
            <BaseBone key={key} style={styles.placeholder} />
          ))}
        </Skeleton>
      ) : (
        [undefined, ...networks].map((network) => (
          <ModalSelectOption
            key={network?.code ?? ''}
            isSelected={network?.code === payload?.code}
            label={network ? labelOf(network) : t('filter.row.all.networks')}
            onSelect={() => onResolve(network)}
            testID={`ModalSelectOption/${network?.code ?? 'all'}`}
          />
        ))
      )}
      {isError && <LoadFailed onRetry={refetch} title={t('global.screenState.listFailed')} />}
    </HistoryFilterModal>
  );
}

function DepositAddressManagementCell({ item }: { item: DepositAddressHistoryRow }) {
  const styles = useStyles(sheet);
  const currencies = useQuery(currencyListQuery()).data;
  // A memo in the row settles it. Without one, the address is shown only when the currency list
  // has come and says that the network needs no memo. While the list is still undefined the result
  // is falsy, so the row tells that the memo lacks: a deposit sent without a needed memo may not
  // reach its owner.
  const isShown = !!item.memo || (currencies && !depositMemoIsNeeded(currencies, item.network));
  return (
    <View style={styles.cell} testID="DepositAddressManagementCell">
      <Text font="InterMedium" variant="h4">
        {item.network}
      </Text>
      <RowSimple
        style={styles.line}
        text={dateFormatSeconds(item.date)}
        title={t('history.type.date')}
      />
      {isShown ? (
        <HistoryRowCopy
          style={styles.line}
          text={item.address}
          title={t('depositAddress.row.address')}
        />
      ) : (
        <RowSimple
          style={styles.line}
          text={t('depositAddress.row.memoLacks')}
          title={t('depositAddress.row.address')}
        />
      )}
      {!!item.memo && (
        <HistoryRowCopy style={styles.line} text={item.memo} title={t('depositAddress.row.memo')} />
      )}
    </View>
  );
}

/**
 * `status` carries the code of the chosen network, and undefined asks for all of them.
 */
function AddressesList({ dateRange, status }: { dateRange?: DateRange; status?: string }) {
  const toSides = useRemoveInsets({ noHorizontal: true });
  // Without a range both bounds stay undefined and the query is not limited by date.
  const from = dateRange && dateToSeconds(dateRange.from);
  const to = dateRange && dateToSeconds(dateRange.to);
  const list = useQueryInfinite(historyAddressQuery({ from, network: status, to }));
  // The data is checked before the error, so a failure that comes when pages are already there
  // leaves the rows in place. Only a first load that failed gives way to the retry view.
  if (!list.data) {
    if (list.isError) {
      return (
        <LoadFailed
          onRetry={list.refetch}
          style={{ marginVertical: SPACE.xl }}
          title={t('depositAddress.failed')}
        />
      );
    }
    return <HistoryMainSkeleton style={toSides} />;
  }
  // The key is made of all three filters, so another choice mounts a new list that starts from its
  // top instead of keeping the old scroll position.
  return (
    <BaseFlashList
      key={`${from}/${to}/${status}`}
      data={pagesFlat(list.data)}
      ListEmptyComponent={
        <ResultSimple
          text={t('history.emptyState.title')}
          title={t('history.emptyState.description')}
        />
      }
      ListFooterComponent={<PageFooter list={list} />}
      onEndReached={() => pageNextAsk(list)}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <DepositAddressManagementCell item={item} />}
      toBottom
      withRefresh
    />
  );
}

/** The deposit addresses that the user has been given. */
export function DepositAddressManagementScreen() {
  const { name, params } = useRoute<'DepositAddressManagement'>();
  const isLoggedIn = useIsLoggedIn();
  // The modal reads the same query, so the options there and the lookup below come from one list.
  const networks = useQuery(historyNetworksQuery()).data;
  const [dateRange, setDateRange] = useState<DateRange>();

  // The user's pick lasts as long as the list and the route from which they made it.
  const wanted = params?.network;
  // The wrapping object tells a pick of all networks, `{ network: undefined }`, from no pick at
  // all, which is plain undefined. Without it, clearing the filter would bring back the network of
  // the route.
  const [pick, setPick] = useState<{ network: Selection; networks: unknown; wanted?: string }>();
  // The list is compared by reference. A pick made while `networks` was undefined, for example,
  // lapses as soon as the list arrives.
  const isPicked = pick && pick.networks === networks && pick.wanted === wanted;
  // With no valid pick, the code from the route is looked up in the list. Until the list is there,
  // or when no network has that code, the result is undefined and all networks are shown.
  const selected = isPicked ? pick.network : networks?.find(({ code }) => code === wanted);
  // Stores the list and the route value of the render that opened the modal. If either changes
  // while the modal is open, the answer no longer matches and is not applied.
  const select = (network: Selection) => setPick({ network, networks, wanted });

  // This return must stay below the hooks, since React needs the same hooks in the same order on
  // each render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID={name}>
      <Screen.ContentView style={{ gap: SPACE.s }}>
        <HistoryFilterContainer>
          <HistoryFilter
            canClear
            isActive={!!selected}
            label={selected ? labelOf(selected) : t('filter.row.all.networks')}
            onClearPress={() => select(undefined)}
            onPress={() => modalPresent(DepositFilterAddressModal, selected).then(select)}
            testID="DepositAddressManagementNetwork"
            title=""
          />
          <HistoryFilterDate date={dateRange} onDateSelect={setDateRange} />
        </HistoryFilterContainer>
        <AddressesList dateRange={dateRange} status={selected?.code} />
      </Screen.ContentView>
    </Screen>
  );
}

const sheet = Styles.create(({ theme }) => ({
  cell: { borderBottomColor: theme.color.border, borderBottomWidth: 1, paddingVertical: SPACE.m },
  line: { minHeight: 30, paddingVertical: 0 },
  placeholder: { borderRadius: RADIUS.m, height: 44, marginBottom: SPACE.s },
}));
