/*
 * Shows the user's decision on the evaluation of their cash and opens the document to read it or
 * decide. The gate supplies the user, and region and account decide whether the subject is offered
 * at all. Two queries, one for the consent and one for the current content version, are then
 * combined into a single status. That status drives the badge, while the buttons depend on whether
 * a decision is due.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeDefault,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  BaseTable,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  IconFramed,
  modalPresent,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import {
  AccountCashBalanceModal,
  AccountCashBalanceModalMode,
} from '../../components/AccountCashBalanceModal';
import {
  accountCashBalanceConsentQuery,
  accountCashBalanceContentVersionQuery,
} from '../../core/api/cashBalance';
import {
  accountCashBalanceDecisionIsDue,
  contentVersionNumber,
} from '../../core/cashBalanceConsent';
import { subAccountIsSwitched } from '../../core/subAccount/subAccountIsSwitched';

/**
 * The keys are the possible values of status, which also completes the translation key of the
 * badge text. A new status needs an entry here and a translation.
 */
const PILLS = {
  accepted: { Badge: BadgeSuccess, IconLeft: CircleCheck },
  declined: { Badge: BadgeDefault, IconLeft: CircleX },
  due: { Badge: BadgeWarning, IconLeft: Clock },
};

/**
 * The promise is dropped because no result of the modal is used here; the status on the screen
 * comes from the queries alone.
 */
function documentOpen(mode: AccountCashBalanceModalMode): void {
  void modalPresent(AccountCashBalanceModal, { mode });
}

/**
 * Mounted only after the checks in the screen below, so its two queries are not observed where the
 * subject is not offered.
 */
function Consent() {
  const styles = useStyles(sheet);
  const consentQuery = useQuery(accountCashBalanceConsentQuery());
  const contentQuery = useQuery(accountCashBalanceContentVersionQuery());
  const consent = consentQuery.data;
  const content = contentQuery.data;

  // The two tests differ on purpose. A consent of undefined means there is no answer yet, whereas
  // null passes as an answer without a decision, which is why consent is read with ?. further
  // down. The content is needed in every case.
  if (consent === undefined || !content) {
    // Both queries are handed over, since either may be the one whose data is absent.
    const queries = [consentQuery, contentQuery];
    return <ScreenStateAbsent queries={queries} title={t('account.cashBalance.failed')} />;
  }
  const isDue = accountCashBalanceDecisionIsDue(consent, content);
  // Without a consent this gives 'declined', so it must not be shown on its own; the due check on
  // the next line comes first.
  const decided = consent?.accepted ? 'accepted' : 'declined';
  // Due outranks an earlier decision: if the check asks for a new one, a user who accepted before
  // sees 'due' and not 'accepted', and the deciding button becomes the primary one.
  const status = isDue ? 'due' : decided;
  // Puts the current version beside the one decided on, so a difference can be seen. Without a
  // consent the second value is undefined, and the table shows FORMAT_MISSING in its place.
  const versions = [
    { label: t('account.cashBalance.version.current'), value: contentVersionNumber(content) },
    { label: t('account.cashBalance.version.decided'), value: consent?.version },
  ];

  return (
    <Screen testID="AccountCashBalance">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <View style={styles.card}>
          <IconFramed color="accentBlue" Icon={HandCoins} size={32} />
          <Text.Heading variant="h3">{t('account.cashBalance.title')}</Text.Heading>
          <Text>{t('account.cashBalance.text')}</Text>
          <BadgeSimple
            {...PILLS[status]}
            testID="CashBalanceStatus"
            text={t(`account.cashBalance.status.${status}`)}
          />
          <View style={styles.buttons}>
            <ButtonSimple
              Button={isDue ? ButtonPrimary : ButtonSecondary}
              onPress={() => documentOpen(AccountCashBalanceModalMode.Decision)}
              size="m"
              testID="CashBalanceDecide"
              text={t(isDue ? 'account.cashBalance.decide' : 'account.cashBalance.change')}
            />
            <ButtonSimple
              Button={ButtonSecondary}
              onPress={() => documentOpen(AccountCashBalanceModalMode.ReadOnly)}
              size="m"
              testID="CashBalanceRead"
              text={t('account.cashBalance.read')}
            />
          </View>
          <BaseTable
            rows={versions.map(({ label, value }) => ({ label, value: value ?? FORMAT_MISSING }))}
            style={styles.table}
          />
        </View>
        <Text style={styles.footnote} variant="body-s">
          {t('account.cashBalance.footnote')}
        </Text>
      </Screen.Content>
    </Screen>
  );
}

/** What the user has decided about the evaluation of their cash, where the region asks for it. */
export function AccountCashBalanceScreen() {
  // Both conditions must hold: the region has the evaluation enabled and the user is not switched
  // to a sub-account. Otherwise the screen says that it is not offered, without loading a consent.
  return (
    <AccountGate>
      {(user) =>
        envRegion().isCashBalanceEvaluationEnabled && !subAccountIsSwitched(user) ? (
          <Consent />
        ) : (
          <ScreenStateNotFound title={t('account.cashBalance.notOffered')} />
        )
      }
    </AccountGate>
  );
}

/**
 * The table's top margin takes the card's gap into account: the gap already adds SPACE.m above the
 * table, so 32 - SPACE.m brings the distance to 32 in total. If the gap of the card changes, this
 * margin has to follow. The table also stretches itself, because the card aligns its children to
 * the start and would leave it at its content's width.
 */
const sheet = Styles.create(({ theme }) => ({
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.s,
    marginTop: SPACE.s,
    maxWidth: '100%',
  },
  card: {
    alignItems: 'flex-start',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: 16,
    gap: SPACE.m,
    padding: SPACE.l,
  },
  content: { gap: SPACE.m },
  footnote: { paddingHorizontal: SPACE.l },
  table: { alignSelf: 'stretch', marginTop: 32 - SPACE.m },
}));
