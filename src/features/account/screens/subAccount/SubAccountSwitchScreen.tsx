/*
 * Lets the user go on as another account: the main one in the first row, then the active
 * sub-accounts. Which row is marked, and which taps do something, follows from the loaded user. A
 * tap on a row that isn't in use runs the matching switch hook, and the header button leads to the
 * management screen.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonPlain,
  ButtonSimple,
  Row,
  Screen,
  ScreenStateNotAuthorized,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { AccountMainIcon } from '../../components/account/AccountMainIcon';
import { SubAccountField } from '../../components/subAccount/SubAccountField';
import { SubAccountList } from '../../components/subAccount/SubAccountList';
import { type SubAccount, SubAccountStatus } from '../../core/subAccount/SubAccount';
import {
  subAccountIsSwitched,
  subAccountIsSwitchedOrLoggedIn,
} from '../../core/subAccount/subAccountIsSwitched';
import { useSwitchToMainAccount, useSwitchToSubAccount } from '../../core/subAccount/useSubAccount';

/**
 * `popTo` goes back to the management screen if it's already in the stack, so moving between the
 * two screens doesn't pile up copies.
 */
function ManageButton() {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={ButtonPlain}
      onPress={() => navigation.popTo('SubAccountManage')}
      testID="Manage"
      text={t('screen.subacc.switch.header.manage')}
    />
  );
}

/**
 * Built once outside the component, so each render hands over the same options object.
 */
const HEADER = { headerRight: () => <ManageButton /> };

const isActive = ({ status }: SubAccount) => status === SubAccountStatus.Active;

/** The accounts that the user can go on as; the one in use carries a tick. */
export function SubAccountSwitchScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  useNavigationOptions(navigation, HEADER);

  const toSub = useSwitchToSubAccount();
  const toMain = useSwitchToMainAccount();

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  const isSwitched = subAccountIsSwitched(user);
  // With `isSwitched` false and the wider check true, the user is in a sub-account by login and
  // not by a switch, so the main row is left out. A switched user passes the first half, and a
  // user for whom both checks are false passes the second; both see the row.
  const isMainReachable = isSwitched || !subAccountIsSwitchedOrLoggedIn(user);
  return (
    <Screen testID="SubAccountSwitch">
      <Screen.ContentView>
        <SubAccountList
          emptyTitle={t('screen.subacc.switch.empty')}
          firstRow={
            isMainReachable && (
              <Row
                isSelected={!!user && !isSwitched}
                onPress={() => isSwitched && toMain.run()}
                testID="MainAccount"
              >
                <AccountMainIcon size={40} />
                <Row.TextBlock title={t('screen.subacc.main')} />
              </Row>
            )
          }
          header={
            <PageHeading
              description={t('screen.subacc.switch.desc')}
              title={t('screen.subacc.switch.title')}
            />
          }
          isShown={isActive}
          rowRender={(account) => {
            // The user's `externalId` is matched with the sub-account's `userId`. Until the user
            // has loaded, the right side is undefined and no row is marked. A tap on the marked
            // row stops at `||` and switches nothing.
            const isCurrent = account.userId === user?.externalId;
            return (
              <SubAccountField
                account={account}
                isSelected={isCurrent}
                onPress={() => isCurrent || toSub.run(account)}
              />
            );
          }}
        />
      </Screen.ContentView>
    </Screen>
  );
}
