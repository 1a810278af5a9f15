import { type ReactElement, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type HistoryRouteParams, historyNavigate } from '#/shared/appMode/historyNavigate';
import {
  ButtonPlainLink,
  ButtonRetry,
  ButtonSecondary,
  ButtonSimple,
  Loader,
  NestedFlashList,
  type NestedFlashListProps,
  ResultError,
  ResultSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { TradeListOld } from './TradeListOld';

type TradeOrderFlashListProps<Item> = Pick<
  NestedFlashListProps<Item>,
  'contentContainerStyle' | 'keyExtractor' | 'onEndReached' | 'onStartReached' | 'renderItem'
> & {
  data: Item[];
  loading?: boolean;
  /** The server gives no more than the number of orders. */
  isRateLimited?: boolean;
  /** Tries again to load a list that failed. Rows that it still has are old. */
  onRetry?: (() => unknown) | null;
  /** Where the past of what it lists is found. */
  history?: HistoryRouteParams;
  /** Said when there is nothing to list; about orders without it. */
  Empty?: ReactElement;
  style?: StyleProp<ViewStyle>;
};

/** Enough to fill a screen and a half; the next ones are drawn as the user gets there. */
const STEP = 12;
const EMPTY = <TradeOrderListEmpty />;

/** A list of orders or positions inside a screen, with a word for each way of having no rows. */
export function TradeOrderFlashList<Item>({
  data,
  loading,
  isRateLimited,
  onRetry,
  history,
  onEndReached,
  Empty = EMPTY,
  style,
  ...props
}: TradeOrderFlashListProps<Item>) {
  const [limit, setLimit] = useState(STEP);
  const state = () => {
    if (loading) return <Loader style={styles.loader} testID="TradeOrderListLoader" />;
    if (onRetry) return <TradeOrderListFailed history={history} onRetry={onRetry} />;
    return isRateLimited ? <TradeOrderListRateLimited /> : Empty;
  };
  return (
    <View style={style}>
      {onRetry && data.length > 0 && <TradeListOld style={styles.old} />}
      <NestedFlashList
        {...props}
        ListEmptyComponent={state()}
        data={data.slice(0, limit)}
        index={0}
        onEndReached={limit < data.length ? () => setLimit(limit + STEP) : onEndReached}
        showsVerticalScrollIndicator={false}
      />
    </View>
  );
}

function TradeOrderListEmpty() {
  return (
    <ResultSimple
      testID="TradeOrderListEmpty"
      text={t('trade.openOrders.empty.description')}
      title={t('trade.openOrders.empty.title')}
    />
  );
}

type FailedProps = { history?: HistoryRouteParams; onRetry: () => unknown };

function TradeOrderListFailed({ history, onRetry }: FailedProps) {
  const navigation = useNavigation();
  return (
    <ResultSimple
      Result={ResultError}
      size="s"
      testID="TradeOrderListFailed"
      text={t('trade.openOrders.failed.description')}
      title={t('trade.openOrders.failed.title')}
    >
      <ButtonRetry onPress={onRetry} />
      {history && (
        <ButtonSimple
          Button={ButtonPlainLink}
          onPress={() => historyNavigate(navigation, history)}
          testID="TradeOrderListHistory"
          text={t('trade.openOrders.failed.history')}
        />
      )}
    </ResultSimple>
  );
}

function TradeOrderListRateLimited() {
  const navigation = useNavigation();
  return (
    <ResultSimple
      testID="TradeOrderListRateLimited"
      text={t('trade.openOrders.rateLimit.description')}
      title={t('trade.openOrders.rateLimit.title')}
    >
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.navigate('Support')}
        size="s"
        testID="RateLimitSupport"
        text={t('trade.openOrders.rateLimit.support')}
      />
    </ResultSimple>
  );
}

const styles = Styles.create({
  loader: { alignSelf: 'center', marginVertical: SPACE.xxxl },
  old: { marginBottom: SPACE.m },
});
