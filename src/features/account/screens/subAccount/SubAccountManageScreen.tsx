/*
 * Shows the user's sub-accounts as a list and, above it, the rows that lead to creating one and to
 * switching between them. The list component is given a header, an empty title and a row renderer,
 * and a tap on a row opens the details by the sub-account's `id`. The create row goes by the limit
 * query: it either opens the creation screen or explains that the limit is reached. A logged-out
 * user gets the not-authorized state in place of the list.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Repeat from 'lucide-react-native/icons/repeat';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Icon,
  modalPresent,
  Row,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { AccountField } from '../../components/AccountField';
import { SubAccountLimitModal } from '../../components/subAccount/modals/subAccountNotices';
import { SubAccountField } from '../../components/subAccount/SubAccountField';
import { SUB_ACCOUNT_INFO_HEADER } from '../../components/subAccount/SubAccountInfoButton';
import { SubAccountList } from '../../components/subAccount/SubAccountList';
import { SubAccountStatusBadge } from '../../components/subAccount/SubAccountStatusAlert';
import { SvgPlus } from '../../components/subAccount/subAccountDrawings';
import { subAccountLimitInfoQuery } from '../../core/api/subAccount/subAccounts';

function Controls() {
  const navigation = useNavigation();
  // Undefined until the query has an answer; the used/limit text stays out until both numbers are
  // there.
  const info = useQuery(subAccountLimitInfoQuery()).data;
  const create = () => {
    // The check blocks on known numbers alone: with no answer yet, or a null limit, the tap goes
    // on to creation. The count goes through `Number` before it is compared, so with a limit of 5
    // a count of 5 opens the notice and 4 lets the user in.
    if (info?.limit != null && Number(info.count) >= info.limit)
      void modalPresent(SubAccountLimitModal, info);
    else navigation.navigate('SubAccountCreate');
  };
  return (
    <Row.Container style={{ marginBottom: SPACE.l }}>
      <Row onPress={create} style={{ minHeight: 52 }} testID="SubAccountCreateOpen">
        <Icon color="accentBlue" color2="accentWhite" Icon={SvgPlus} size={20} />
        <Row.Item position="start">
          <Row.Title color="textHead">{t('screen.subacc.create.button')}</Row.Title>
        </Row.Item>
        <Row.Item position="end">
          {info?.count != null && info.limit != null && (
            <Row.Text color="text">{t('screen.subacc.manage.used', info)}</Row.Text>
          )}
          <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
        </Row.Item>
      </Row>
      <AccountField
        Icon={Repeat}
        onPress={() => navigation.navigate('SubAccountSwitch')}
        testID="SubAccountSwitchOpen"
        text={t('screen.subacc.switch.title')}
      />
    </Row.Container>
  );
}

/** All sub-accounts, and the way to another one. */
export function SubAccountManageScreen() {
  const navigation = useNavigation();
  useNavigationOptions(navigation, SUB_ACCOUNT_INFO_HEADER);
  // The hooks above run before this return, so their order is the same whether or not the user is
  // logged in.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="SubAccountManage">
      <Screen.ContentView>
        <SubAccountList
          emptyTitle={t('screen.subacc.manage.empty')}
          header={
            <>
              <PageHeading
                description={t('screen.subacc.manage.desc')}
                title={t('screen.subacc.lending.title.subAccount')}
              />
              <Controls />
            </>
          }
          rowRender={(account) => (
            <SubAccountField
              account={account}
              onPress={() => navigation.navigate('SubAccount', { id: account.id })}
            >
              <SubAccountStatusBadge account={account} />
              <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
            </SubAccountField>
          )}
        />
      </Screen.ContentView>
    </Screen>
  );
}
