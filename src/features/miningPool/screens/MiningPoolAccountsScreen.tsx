/*
 * Lists the mining pool accounts a user can look at and moves the dashboard from one to another.
 * The route parameters choose between two bodies: with a linkId the names come from a watcher link
 * and can only be picked, and without one the user's own accounts appear with figures, a switch
 * button and a management modal. Picking a linked name pops back to the dashboard, while switching
 * between own accounts goes through miningPoolReset. The own list waits for two queries, because
 * the limit on new accounts comes from the settings and not from the account list.
 */
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeInfo,
  BadgeSimple,
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  Card,
  HTable,
  modalLazy,
  modalPresent,
  ResultError,
  Screen,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  MiningPoolAbsent,
  MiningPoolAccess,
  MiningPoolGate,
  MiningPoolNoAccounts,
  useMiningPoolHeader,
} from '../components/MiningPoolAccess';
import {
  MiningPoolCountHeader,
  MiningPoolHTableCell,
  MiningPoolHTableHashrate,
  miningPoolNoticePresent,
  PoolLine,
  PoolRow,
} from '../components/MiningPoolDashboardSection';
import {
  type MiningPoolAccount,
  miningPoolSettingsQuery,
  useMiningPoolAccounts,
} from '../core/api/miningPoolAccounts';
import type { MiningPoolBy } from '../core/api/miningPoolRequest';
import type { MiningPoolWatcherLink } from '../core/api/miningPoolWatcherLinks';
import { miningPoolRewardSchemeFormat } from '../core/miningPoolFigures';
import {
  miningPoolCaptureManageAccountOpen,
  miningPoolCaptureSwitchAccounts,
} from '../utils/miningPoolCapture';
import { miningPoolAccountCreate, miningPoolReset } from '../utils/miningPoolNavigation';

/**
 * The dynamic import keeps the account modals out of this screen's static imports, and the then
 * step picks the one export that is needed.
 */
const ManageModal = modalLazy(() =>
  import('../components/accountModals').then((m) => m.MiningPoolAccountManageModal),
);

function CurrentBadge() {
  return <BadgeSimple Badge={BadgeInfo} text={t('miningPool.account.current')} />;
}

/**
 * The link's account names serve as React keys, so they have to be unique within it. A press sends
 * the name together with link.externalId, which keeps the dashboard tied to the link and not to a
 * bare name.
 */
function MiningPoolLinkAccountsScreenContent({
  by,
  link,
}: {
  by: MiningPoolBy;
  link: MiningPoolWatcherLink;
}) {
  const navigation = useNavigation();
  return (
    <Screen testID="MiningPoolAccounts">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }} withRefresh>
        {link.accountNames.map((accountName) => (
          <PoolRow
            key={accountName}
            onPress={() =>
              navigation.popTo('MiningPoolDashboard', { accountName, linkId: link.externalId })
            }
            testID="Account"
            title={accountName}
            trailing={accountName === by.accountName && <CurrentBadge />}
          />
        ))}
      </Screen.Content>
    </Screen>
  );
}

/**
 * isCurrent decides two things here: whether the badge takes the place of the switch button, and
 * where the user lands after deleting the account.
 */
function AccountEntry({ account, isCurrent }: { account: MiningPoolAccount; isCurrent: boolean }) {
  const navigation = useNavigation();
  const { hashrate, name, note, payoutScheme, workersCount } = account;
  const handleSwitch = () => {
    miningPoolCaptureSwitchAccounts();
    miningPoolReset(navigation, name);
  };
  // The modal's result steers what follows. When isDeleted is false neither branch runs and the
  // list stays on screen.
  const handleManageAccount = async () => {
    miningPoolCaptureManageAccountOpen();
    const { isDeleted } = await modalPresent(ManageModal, account);
    // Once the current account is deleted its name can't be shown any more, so the reset is called
    // without one. Deleting another account leaves the current one valid, and going back one
    // screen is enough.
    if (isDeleted && isCurrent) miningPoolReset(navigation);
    else if (isDeleted) navigation.goBack();
  };
  return (
    <Card testID={`Account/${name}`}>
      <PoolLine>
        <View style={{ flex: 1 }}>
          <Text variant="h4">{name}</Text>
          {note !== '' && <Text variant="body-s">{note}</Text>}
        </View>
        {isCurrent ? (
          <CurrentBadge />
        ) : (
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={handleSwitch}
            size="s"
            testID="Switch"
            text={t('miningPool.accounts.switch')}
          />
        )}
        <ButtonIcon
          accessibilityLabel={t('miningPool.accounts.manage', { name })}
          Button={ButtonPlainPrimary}
          Icon={EllipsisVertical}
          onPress={handleManageAccount}
          testID="Manage"
        />
      </PoolLine>
      <HTable columns={3}>
        <MiningPoolHTableCell label={t('miningPool.settings.scheme')}>
          {miningPoolRewardSchemeFormat(payoutScheme)}
        </MiningPoolHTableCell>
        <MiningPoolHTableCell label={t('miningPool.workers.title')}>
          {formatNumber(workersCount)}
        </MiningPoolHTableCell>
        <MiningPoolHTableCell label={t('miningPool.dashboard.hashrate')}>
          <MiningPoolHTableHashrate value={hashrate} />
        </MiningPoolHTableCell>
      </HTable>
    </Card>
  );
}

/**
 * With current undefined no entry matches, so each one gets a switch button and none gets the
 * badge.
 */
function OwnAccounts({ current }: { current: string | undefined }) {
  const navigation = useNavigation();
  const accounts = useMiningPoolAccounts();
  const settings = useQuery(miningPoolSettingsQuery());
  // An empty array is truthy, so a user without accounts passes this check and reaches
  // MiningPoolNoAccounts below. Only data that hasn't arrived stops here.
  if (!accounts.data || !settings.data) return <MiningPoolAbsent queries={[accounts, settings]} />;
  // One object feeds the badge text, the limit check and the limit notice, so the three can't
  // disagree.
  const counts = { count: accounts.data.length, max: settings.data.accountsLimit };
  // The button stays enabled at the limit and explains itself when pressed. With a limit of 5, a
  // count of 4 opens creation and a count of 5 presents the notice.
  const create = () =>
    counts.count < counts.max
      ? miningPoolAccountCreate(navigation)
      : miningPoolNoticePresent('accountLimit', ResultError, counts);
  return (
    <Screen testID="MiningPoolAccounts">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }} withRefresh>
        <MiningPoolCountHeader
          badge={t('miningPool.accounts.accountCount', counts)}
          title={t('miningPool.accounts.title')}
        />
        {accounts.data.map((account) => (
          <AccountEntry account={account} isCurrent={account.name === current} key={account.name} />
        ))}
        {counts.count === 0 && <MiningPoolNoAccounts />}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple onPress={create} testID="CreateAccount" text={t('miningPool.create.title')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The header hook has to stay above the branch, since React needs the same hooks in the same order
 * on each render. The parameters may be absent altogether, hence the optional access.
 */
export function MiningPoolAccountsScreen() {
  const params = useRoute<'MiningPoolAccounts'>().params;
  useMiningPoolHeader('miningPool.title');
  if (params?.linkId) {
    return (
      <MiningPoolAccess {...params}>
        {({ by, link }) => link && <MiningPoolLinkAccountsScreenContent by={by} link={link} />}
      </MiningPoolAccess>
    );
  }
  return (
    <MiningPoolGate>
      <OwnAccounts current={params?.accountName} />
    </MiningPoolGate>
  );
}
