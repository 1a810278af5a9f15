import { type ReactElement, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonSecondary,
  ButtonSimple,
  Loader,
  LoadFailed,
  NestedFlashList,
  type NestedFlashListProps,
  ResultSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type TradeOrderFlashListProps<Item> = Pick<
  NestedFlashListProps<Item>,
  'contentContainerStyle' | 'keyExtractor' | 'onEndReached' | 'onStartReached' | 'renderItem'
> & {
  data: Item[];
  loading?: boolean;
  /** The server gives no more than the number of orders. */
  isRateLimited?: boolean;
  /** Tries again to load a list that failed. */
  onRetry?: (() => unknown) | null;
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
  onEndReached,
  Empty = EMPTY,
  style,
  ...props
}: TradeOrderFlashListProps<Item>) {
  const [limit, setLimit] = useState(STEP);
  const state = () => {
    if (loading) return <Loader style={styles.loader} testID="TradeOrderListLoader" />;
    if (onRetry) return <TradeOrderListFailed onRetry={onRetry} />;
    return isRateLimited ? <TradeOrderListRateLimited /> : Empty;
  };
  return (
    <View style={style}>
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

function TradeOrderListFailed({ onRetry }: { onRetry: () => unknown }) {
  return (
    <LoadFailed
      onRetry={onRetry}
      testID="TradeOrderListFailed"
      text={t('trade.openOrders.failed.description')}
      title={t('trade.openOrders.failed.title')}
    />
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
});
