/*
 * Shows the affiliate's payments as a paged list, with a button to the general history in the
 * bottom section. The list owns the infinite query and hands it whole to the paged list, which
 * draws a row for a loaded payment or the empty texts when there are none. A press on a row
 * travels back up through a callback to the list, which does the navigating. The list and the
 * button share no state, so either can change without the other.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  HistoryMainRow,
  HistoryMainRowStatusSection,
} from '#/features/history/components/HistoryMainRow';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import {
  ButtonSecondary,
  ButtonSimple,
  Screen,
  ScreenPagedList,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type AffiliatePaymentRecord,
  affiliatePaymentsQuery,
} from '../../core/api/affiliatePayments';
import { useWorthFormat } from '../../utils/affiliateFormat';

type AffiliatePaymentsRowProps = {
  onSelect?: (payment: AffiliatePaymentRecord) => void;
  payment: AffiliatePaymentRecord;
  style?: StyleProp<ViewStyle>;
};

/**
 * Without `onSelect` a press on the row does nothing. The status text and colour are fixed to
 * success and are not read from the payment, so a record with another outcome would look the same
 * here.
 */
function AffiliatePaymentsRow({ onSelect, payment, style }: AffiliatePaymentsRowProps) {
  const worthFormat = useWorthFormat();
  return (
    <HistoryMainRow onPress={() => onSelect?.(payment)} style={style} testID="AffiliatePayment">
      <View style={{ flex: 1 }}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {worthFormat(payment.total)}
        </Text>
        <Text variant="body-s">{`${t('affiliate.payments.bonusTitle')}${payment.id}`}</Text>
      </View>
      <HistoryMainRowStatusSection
        date={payment.createdAt}
        status={t('history.status.success')}
        statusColor="buttonBuy"
      />
    </HistoryMainRow>
  );
}

function AffiliatePaymentsList() {
  const navigation = useNavigation();
  const payments = useQueryInfinite(affiliatePaymentsQuery());
  // The whole record travels as the route parameter, not just its id, so a field added to the
  // record reaches the details route as well.
  const open = (payment: AffiliatePaymentRecord) =>
    navigation.navigate('AffiliatePaymentDetails', { payment });
  return (
    <ScreenPagedList
      empty={{
        title: t('affiliate.payments.empty.title'),
        text: t('affiliate.payments.empty.text'),
      }}
      keyExtractor={({ id }) => id}
      query={payments}
      renderItem={({ item }) => <AffiliatePaymentsRow onSelect={open} payment={item} />}
    />
  );
}

function AffiliateGoToHistory() {
  const navigation = useNavigation();
  return (
    <Screen.BottomSection>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => historyNavigate(navigation)}
        size="l"
        testID="History"
        text={t('affiliate.payments.historyButton.title')}
      />
    </Screen.BottomSection>
  );
}

export function AffiliatePaymentsTab() {
  return (
    <Screen>
      <AffiliatePaymentsList />
      <AffiliateGoToHistory />
    </Screen>
  );
}
