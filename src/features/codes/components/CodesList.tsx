/*
 * Shows the history of codes page by page, narrowed by the tab and by the shared filter store.
 * Ticker, times and status go into the query, so a change to one of them asks for another list,
 * and the pages are flattened into one array before they are drawn. Until the first data or error
 * arrives, skeleton rows built from the same frame and styles hold the place. A press on a row
 * hands its record to the caller, while a second button copies the code itself.
 */
import Copy from 'lucide-react-native/icons/copy';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BaseBone,
  BaseFlashList,
  BoneText,
  CurrencyIcon,
  clipboardWrite,
  Icon,
  LoadFailed,
  PageFooter,
  Pressable,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  Row,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { type CodeRecord, codesQuery } from '../core/api/codes';
import { CodeType, codeStatusIntoColor } from '../core/codesEnums';
import { codesFilterStore } from '../core/codesFilter';
import { codeAmountFormat } from '../utils/codesAction';

/**
 * Made once, outside the components. The numbers 0 to 14 serve as React keys and carry no other
 * meaning.
 */
const SKELETON_ROWS = Array.from({ length: 15 }, (_, index) => index);

type CodeListItemFrameProps = {
  children: ReactNode;
  /**
   * Drawn below the row and outside it, so it takes no part in the horizontal layout.
   */
  footer?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * Real rows and skeletons share this frame, which keeps their padding and bottom border the same.
 * The passed style comes last and so wins over the frame's own.
 */
function CodeListItemFrame({ children, footer, style }: CodeListItemFrameProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.frame, style]}>
      <View style={styles.row}>{children}</View>
      {footer}
    </View>
  );
}

function SkeletonCodeListItem({ style }: Pick<CodeListItemFrameProps, 'style'>) {
  const styles = useStyles(sheet);
  // One element placed twice, for the two texts columns of a real row: amount with date, and
  // status with the start of the code. React allows an element to appear in several places.
  const column = (
    <View style={styles.column}>
      <BoneText size="l" />
      <BoneText size="xs" />
    </View>
  );
  // The order of the styles matters: round follows square, so its radius of 20, half the side of
  // 40, replaces the small one and gives a circle like the currency icon.
  return (
    <CodeListItemFrame style={style}>
      <BaseBone style={[styles.square, styles.round]} />
      {column}
      {column}
      <BaseBone style={styles.square} />
    </CodeListItemFrame>
  );
}

function CodesSkeleton(props: ViewProps) {
  return (
    <Skeleton {...props}>
      {SKELETON_ROWS.map((row) => (
        <SkeletonCodeListItem key={row} />
      ))}
    </Skeleton>
  );
}

type OnSelect = { onSelect: (code: CodeRecord) => void };

/**
 * The currency hook is called inside the JSX, yet it runs on each render because no condition
 * surrounds it. Moving the icon behind a condition would break the rules of hooks, unless the call
 * is lifted out first.
 */
function CodeListItem({ code, onSelect }: OnSelect & { code: CodeRecord }) {
  const styles = useStyles(sheet);
  const { date, description, hasPassword, status, ticker } = code;
  // A null description passes through as null, and React then draws nothing under the row.
  const footer = description && (
    <Text numberOfLines={1} style={styles.description} variant="body-s">
      {description}
    </Text>
  );
  // The two pressables are siblings, so copying doesn't also select the row. The first one flexes
  // and fills the width that the second leaves. The copy button appears for a non-empty code only,
  // and marks the text as sensitive for the clipboard.
  return (
    <CodeListItemFrame footer={footer}>
      <Pressable
        onPress={() => onSelect(code)}
        pressIndication={null}
        style={[styles.row, styles.column]}
        testID={`Code/${status}`}
      >
        <CurrencyIcon recyclingKey={ticker} size={40} url={useCurrencyMeta(ticker).data?.image} />
        <View style={styles.column}>
          <Row.Label numberOfLines={1}>
            <OwnAmount>{codeAmountFormat(code)}</OwnAmount>
          </Row.Label>
          <Text color="textHint" numberOfLines={1} variant="body-s">
            {dateFormatSeconds(date)}
          </Text>
        </View>
        <View style={styles.end}>
          <View style={styles.status}>
            {hasPassword && <Icon color="textHint" Icon={LockKeyhole} size={14} />}
            <Text color={codeStatusIntoColor(status)} font="InterMedium">
              {t(`codes.status.${status}`)}
            </Text>
          </View>
          {/* Enough to tell codes apart, and too little to spend one. */}
          <Text color="textHint" variant="body-s">
            {code.code && `${code.code.slice(0, 8)}…`}
          </Text>
        </View>
      </Pressable>
      {!!code.code && (
        <Pressable
          accessibilityLabel={t('codes.copy')}
          isControl
          onPress={() => clipboardWrite(code.code, { isSensitive: true })}
          style={[styles.square, styles.copy]}
          testID="CodeCopy"
        >
          <Icon Icon={Copy} size={18} />
        </Pressable>
      )}
    </CodeListItemFrame>
  );
}

export function CodesList({ onSelect, type }: OnSelect & { type: CodeType }) {
  const styles = useStyles(sheet);
  // The end that is sent is remoteTimestampTo, the last second of the day on the device. The
  // store's timestampTo is a midnight in UTC and would cut off that day.
  const {
    remoteTimestampTo: to,
    ticker,
    timestampFrom: from,
  } = useStore(codesFilterStore, (state) => state);
  // The server's statuses have no "all", so that tab sends no status. The other two tabs hold the
  // status strings themselves: Created is 'active' and Used is 'used'.
  const status = type === CodeType.All ? undefined : type;
  // Others use codes, and nothing tells the app.
  const list = useQueryInfinite(codesQuery({ from, status, ticker, to }), {
    select: pagesFlat,
    staleTime: 0,
  });

  // An error without data has to pass this line, because the list's empty component is what offers
  // the retry. Data that is already there stays on screen if a later request fails.
  if (!list.data && !list.isError) return <CodesSkeleton style={styles.content} />;
  // The list is empty for two different reasons: an empty array means that no code matches, and
  // missing data means that the load failed. The next page is asked for once the end is within
  // half the visible length.
  return (
    <BaseFlashList
      contentContainerStyle={styles.content}
      data={list.data}
      keyExtractor={({ id }) => id}
      ListEmptyComponent={
        list.data ? (
          <ResultSimple
            style={styles.state}
            text={t('codes.empty.description')}
            title={t('codes.empty.title')}
          />
        ) : (
          <LoadFailed onRetry={list.refetch} style={styles.state} title={t('codes.failed')} />
        )
      }
      ListFooterComponent={<PageFooter list={list} />}
      onEndReached={() => pageNextAsk(list)}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <CodeListItem code={item} onSelect={onSelect} />}
      withRefresh
    />
  );
}

/**
 * The description is indented by 40 + SPACE.m, the icon's width plus the row's gap, so it lines up
 * with the amount; change these together. The minWidth of 0 lets a column shrink below the width
 * of its text, so that long text is cut instead of pushing its neighbours out.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  content: { paddingLeft: insets.left, paddingRight: insets.right },
  state: { marginHorizontal: SPACE.xxl, marginTop: 2 * SPACE.xxxl },
  frame: {
    borderBottomWidth: 1,
    borderColor: theme.color.border,
    paddingBottom: SPACE.s,
    paddingTop: SPACE.m,
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  column: { flex: 1, minWidth: 0 },
  end: { alignItems: 'flex-end' },
  status: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  square: { borderRadius: RADIUS.s, height: 40, width: 40 },
  round: { borderRadius: 20 },
  copy: { alignItems: 'center', backgroundColor: theme.color.bgLayer2, justifyContent: 'center' },
  description: { marginLeft: 40 + SPACE.m, marginTop: SPACE.xxs },
}));
