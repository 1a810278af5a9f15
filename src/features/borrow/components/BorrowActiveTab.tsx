/*
 * Shows the user's running loans from the live list and opens the details of the one pressed. What
 * appears depends on the list: a loading or failed state while there is none, an invitation to
 * borrow when it is empty, the cards otherwise. If an update fails later, the loans already
 * received stay on screen with a notice above them.
 */
import { TradeListOld } from '#/features/trade/components/openOrder/TradeListOld';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  BaseScrollView,
  ButtonSimple,
  ResultSimple,
  Screen,
  ScreenStateAbsent,
  SPACE,
  Styles,
  useInsets,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { borrowActiveListQuery } from '../core/api/borrowActive';
import { BorrowTab } from '../core/borrowEnums';
import { BorrowActiveItem } from './BorrowActiveItem';

/**
 * Its button changes the tab param of the current route instead of navigating, so it has to be
 * rendered inside the route that carries that param.
 */
function BorrowActiveEmpty() {
  const navigation = useNavigation();
  return (
    <Screen>
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <ResultSimple
          testID="BorrowActiveEmpty"
          text={t('borrow.active.empty.description')}
          title={t('borrow.active.empty.title')}
        >
          <ButtonSimple
            onPress={() => navigation.setParams({ tab: BorrowTab.New })}
            testID="BorrowActiveEmptyBorrow"
            text={t('borrow.active.empty.borrow')}
          />
        </ResultSimple>
      </Screen.Content>
    </Screen>
  );
}

/** The running loans: one a currency at most, so the list stays short. */
export function BorrowActiveTab() {
  const navigation = useNavigation();
  const { bottom } = useInsets();
  const { data: loans, isError, refetch } = useQueryRealtime(borrowActiveListQuery());
  // Tests for data and not for the error, so a failure replaces the screen only while there is
  // nothing to show. The error flag and the retry are passed on for the absent state to use.
  if (!loans) {
    return (
      <ScreenStateAbsent
        queries={[{ isError, refetch }]}
        text={t('borrow.active.failedText')}
        title={t('borrow.active.failed')}
      />
    );
  }
  // Reached only once a list has arrived, so loading isn't mistaken for having no loans.
  if (loans.length === 0) return <BorrowActiveEmpty />;
  // The asset is both the key of a card and the param of the details screen, which relies on there
  // being one loan a currency.
  return (
    <BaseScrollView contentContainerStyle={{ paddingBottom: bottom, paddingTop: SPACE.l }}>
      {isError && <TradeListOld style={styles.old} />}
      {loans.map((loan) => (
        <BorrowActiveItem
          key={loan.asset}
          borrow={loan}
          onPress={({ asset }) => navigation.navigate('BorrowActiveDetails', { ticker: asset })}
        />
      ))}
    </BaseScrollView>
  );
}

const styles = Styles.create({ old: { marginBottom: SPACE.m, marginHorizontal: SPACE.l } });
