/*
 * Offers the entries to sub-accounts and to the API, each shown unless its feature is hidden.
 * Where the sub-account row leads depends on the feature's status, on the first page of the
 * sub-account list, and on whether the landing screen was shown before. The press handler weighs
 * these at the time of the last render.
 */
import Braces from 'lucide-react-native/icons/braces';
import Users from 'lucide-react-native/icons/users';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useUser } from '#/shared/api/core/session/useUser';
import { useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { subAccountListQuery } from '../../core/api/subAccount/subAccountListQuery';
import { subAccountIsSwitched } from '../../core/subAccount/subAccountIsSwitched';
import { subAccountStore } from '../../core/subAccount/subAccountStore';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';

function SubAccountsField({ isEnabled }: { isEnabled: boolean }) {
  const navigation = useNavigation();
  const user = useUser().data;
  // Compares with 0 strictly, so a list that is still loading or has failed gives undefined and
  // doesn't count as empty.
  const isEmpty = useQueryInfinite(subAccountListQuery()).data?.pages[0]?.data.length === 0;
  // The list may be the sub-account's own, and the way back to the main account is beside it.
  const hasNone = isEmpty && !subAccountIsSwitched(user);
  const wasLandingShown = useStore(subAccountStore, (state) => state.wasLandingScreenShown);
  // With the feature enabled, an empty list leads to the landing screen at first and straight to
  // creation once that was shown. A list with entries, or one not loaded yet, leads to the
  // management screen. If the feature is visible but not enabled, creation opens whatever the list
  // holds.
  const open = () => {
    if (!isEnabled || (hasNone && wasLandingShown)) navigation.navigate('SubAccountCreate');
    else navigation.navigate(hasNone ? 'SubAccountLanding' : 'SubAccountManage');
  };
  return (
    <AccountField
      Icon={Users}
      onPress={open}
      testID="AccountSubaccount"
      text={t('screen.subacc.lending.title.subAccount')}
    />
  );
}

/** The ways to sub-accounts and to the API. */
export function AccountToolsSection() {
  const navigation = useNavigation();
  const { api, subAccount } = useAppFeatures();
  // Without this, an empty card would remain when both rows are hidden.
  if (featureIsHidden(api) && featureIsHidden(subAccount)) return null;
  return (
    <AccountSection>
      {!featureIsHidden(subAccount) && (
        <SubAccountsField isEnabled={featureIsEnabled(subAccount)} />
      )}
      {!featureIsHidden(api) && (
        <AccountField
          Icon={Braces}
          onPress={() => navigation.navigate('Api')}
          testID="AccountApi"
          text="API"
        />
      )}
    </AccountSection>
  );
}
