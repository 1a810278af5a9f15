/*
 * Shows the invited people as a paged list that can be narrowed to a run of months, and the
 * details of one of them. The chosen period lives in ReferralList: the filter modal receives it,
 * resolves with a new one, and the query is then built anew from it. Pressing a row passes the
 * whole item along as a route parameter, so the details screen needs no query. Date, identity and
 * profit get their text from the same helpers on both screens, and each may be missing.
 */
import Calendar from 'lucide-react-native/icons/calendar';
import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AssetBalance } from '#/features/balance/components/asset/AssetBalance';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSecondary,
  ButtonSimple,
  besideOrBelow,
  calendarDateFormat,
  Icon,
  Modal,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  ResultSimple,
  Row,
  RowSimple,
  Screen,
  ScreenPagedList,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { flagText } from '#/shared/localization/flagText';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { objectEntries } from '#/shared/other/core/objectEntries';
import { dateFromSeconds, dateToSeconds } from '#/shared/time/date';
import { type DateMask, dateFormatWithMask } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import { ReferralGate } from '../components/ReferralGate';
import { type ReferralListItem, referralListQuery } from '../core/api/referral';
import {
  monthRunFromPeriod,
  monthRunIntoPeriod,
  monthRunPress,
  type ReferralPeriod,
  referralMonths,
} from '../core/referralMonths';

/**
 * The default mask serves the rows of the filter; the button of the list passes a shorter one.
 */
const monthText = (month: Date, mask: DateMask = 'MMMM YYYY') =>
  dateFormatWithMask(month, { mask });

/** What the exchange doesn't tell has no text. */
const dayText = ({ createdAt }: ReferralListItem) =>
  createdAt && dateFormatWithMask(dateFromSeconds(createdAt), { mask: 'D MMM YYYY' });
/**
 * Compares with undefined because false is an answer too and must read as not verified. An unknown
 * status gives false, which the callers drop as having no text.
 */
const identityText = ({ isVerified }: ReferralListItem) =>
  isVerified !== undefined && flagText(isVerified, 'referral.verified', 'referral.notVerified');

/**
 * Holds no state: the modal works out isSelected from its run. It is announced as a checkbox
 * because several months can be ticked at once.
 */
function MonthField({
  isSelected,
  month,
  onPress,
}: {
  isSelected: boolean;
  month: Date;
  onPress: () => void;
}) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={onPress}
      style={useStyles(sheet).month}
      testID={`Calendar/month/${calendarDateFormat(month)}`}
    >
      <Text color="textHead" numberOfLines={1} variant="body-l">
        {monthText(month)}
      </Text>
      {isSelected && <Icon color="accentGreen" Icon={Check} size={20} />}
    </Pressable>
  );
}

/** Resolves with nothing for all months. */
function ReferralMonthFilterModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<ReferralPeriod | undefined, ReferralPeriod | undefined>) {
  // Made once, when the modal opens. The run below holds indexes into this array, so a list
  // rebuilt while the modal is open, say as a new month begins, could shift what they point at.
  const [months] = useState(() => referralMonths(dateNow()));
  // The run has a min and a max index, both included: with min 2 and max 4 the months at 2, 3 and
  // 4 are ticked. Without a run no month is ticked, and that stands for all of them.
  const [run, setRun] = useState(() => monthRunFromPeriod(months, payload));
  // The months are mapped first and reversed afterwards, so each index still refers to the
  // unreversed array that the run counts in. Since map returns a new array, reverse leaves the
  // state untouched. Applying turns the run into a period with the time of the press, or resolves
  // with undefined when there is no run.
  return (
    <Modal onClose={onReject} testID="ReferralMonthFilterModal">
      <Modal.Content>
        <Modal.Title>{t('referral.filter.title')}</Modal.Title>
        {months
          .map((month, index) => (
            <MonthField
              isSelected={!!run && index >= run.min && index <= run.max}
              key={month.getTime()}
              month={month}
              onPress={() => setRun(monthRunPress(run, index))}
            />
          ))
          .reverse()}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve(run && monthRunIntoPeriod(run, dateNow()))}
          testID="Apply"
          text={t(run ? 'referral.filter.apply' : 'referral.filter.showAll')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The check is for a missing profit, not for zero: the string '0' is truthy and gets formatted.
 * Being a hook, it must be called unconditionally, which is why both callers use it outside of any
 * condition or loop.
 */
function useProfitText({ profit }: ReferralListItem): string | undefined {
  const { maybeHide } = useBalanceHidden();
  return profit && maybeHide(formatMoney(profit, CURRENCY_STABLE, { prec: 2 }));
}

/**
 * The date and the identity are joined by a dot only after filtering, so a missing one leaves no
 * separator behind. The style comes last in the list, letting the rounded corners of the first and
 * last row be added on top.
 */
function ReferralListCell({
  referral,
  style,
}: {
  referral: ReferralListItem;
  style: StyleProp<ViewStyle>;
}) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { line, name, value } = besideOrBelow();
  return (
    <Pressable
      onPress={() => navigation.navigate('ReferralDetails', { referral })}
      style={[styles.cell, line, style]}
      testID="Referral"
    >
      <View style={[styles.name, name]}>
        <Text color="textHead" numberOfLines={1}>
          {referral.name}
        </Text>
        <Text color="textHint" variant="body-s">
          {[dayText(referral), identityText(referral)].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <Text color="textHead" font="InterNumbers" style={value}>
        {useProfitText(referral)}
      </Text>
    </Pressable>
  );
}

function ReferralList() {
  const styles = useStyles(sheet);
  // Undefined means all months, and then the query gets no range at all.
  const [period, setPeriod] = useState<ReferralPeriod>();
  // The period holds dates while the query takes seconds, so both ends are converted here.
  const query = useQueryInfinite(
    referralListQuery(period && { from: dateToSeconds(period.from), to: dateToSeconds(period.to) }),
  );
  // Counts the items loaded so far, to find the row that gets the rounded bottom. With 20 loaded
  // that is index 19; once a second page brings 40, it moves on to index 39.
  const count = query.data ? pagesFlat(query.data).length : 0;
  // The Set merges both ends when they fall in the same month. A period within May 2024 reads 'May
  // 2024', one from March to May reads 'Mar 2024 – May 2024'. Without a period this stays
  // undefined and the button says that all are shown.
  const chosen =
    period &&
    [...new Set([period.from, period.to].map((date) => monthText(date, 'MMM YYYY')))].join(' – ');
  // Whatever the modal resolves with becomes the new period, including undefined, which removes
  // the filter. The header sits outside the paged list, so the button stays within reach when a
  // period turns out empty.
  const header = (
    <View style={styles.header}>
      <Text.Heading>{t('referral.list.title')}</Text.Heading>
      <ButtonSimple
        Button={ButtonSecondary}
        IconLeft={Calendar}
        onPress={() => modalPresent(ReferralMonthFilterModal, period).then(setPeriod)}
        size="s"
        testID="ReferralPeriod"
        text={chosen ?? t('referral.filter.all')}
      />
    </View>
  );
  // The two empty texts differ because no results within a period doesn't mean that nobody was
  // invited.
  return (
    <Screen testID="ReferralList">
      {header}
      <ScreenPagedList
        empty={
          period
            ? { title: t('referral.list.emptyPeriod') }
            : { text: t('referral.list.empty.text'), title: t('referral.list.empty.title') }
        }
        keyExtractor={({ id }) => id}
        query={query}
        renderItem={({ index, item }) => (
          <ReferralListCell
            referral={item}
            style={[index === 0 && styles.first, index === count - 1 && styles.last]}
          />
        )}
      />
    </Screen>
  );
}

/**
 * Passes no guest version to the gate, unlike the dashboard.
 */
export function ReferralListScreen() {
  return (
    <ReferralGate>
      <ReferralList />
    </ReferralGate>
  );
}

/**
 * The props are typed as one entry of the item's revenue, so entries can be spread in directly and
 * the type follows the API's.
 */
function ReferralDetailsRevenueCell({
  amount,
  ticker,
}: NonNullable<ReferralListItem['revenue']>[number]) {
  return (
    <AssetBalance
      shouldHide
      style={{ paddingHorizontal: 0 }}
      ticker={ticker}
      value={amount}
      withoutChevron
    />
  );
}

export function ReferralDetailsScreen() {
  // The item is the one the list held when its row was pressed; nothing here loads it again.
  const { referral } = useRoute<'ReferralDetails'>().params;
  // The order of the keys is the order of the rows, and each name also completes a translation
  // key, as joined does in referral.details.joined. Renaming one therefore needs its text renamed
  // too.
  const known = {
    joined: dayText(referral),
    identity: identityText(referral),
    profit: useProfitText(referral),
  };
  // Revenue has three cases: undefined leaves out the whole section, an empty array keeps the
  // heading with a note below it, and entries give a row each. Rows are keyed by ticker, so a
  // ticker should occur once per referral.
  return (
    <ReferralGate>
      <Screen testID="ReferralDetails">
        <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
          <Text.Heading>{referral.name}</Text.Heading>
          <Row.Container>
            {objectEntries(known).map(
              ([name, text]) =>
                text && <RowSimple key={name} text={text} title={t(`referral.details.${name}`)} />,
            )}
          </Row.Container>
          {referral.revenue && (
            <View>
              <Text.Heading variant="h4">{t('referral.details.revenue')}</Text.Heading>
              {referral.revenue.map((each) => (
                <ReferralDetailsRevenueCell {...each} key={each.ticker} />
              ))}
              {referral.revenue.length === 0 && (
                <ResultSimple size="s" title={t('referral.details.empty')} />
              )}
            </View>
          )}
        </Screen.Content>
      </Screen>
    </ReferralGate>
  );
}

/**
 * The margin of 1 below each cell lets the background through as a dividing line. A list with a
 * single row gets both first and last, and so is rounded at all four corners.
 */
const sheet = Styles.create(({ theme }) => ({
  header: { alignItems: 'flex-start', gap: SPACE.m, paddingBottom: SPACE.m },
  month: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 50,
  },
  cell: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    flexDirection: 'row',
    gap: SPACE.m,
    marginBottom: 1,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  name: { flex: 1 },
  first: { borderTopLeftRadius: RADIUS.s, borderTopRightRadius: RADIUS.s },
  last: { borderBottomLeftRadius: RADIUS.s, borderBottomRightRadius: RADIUS.s },
}));
