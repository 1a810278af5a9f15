/*
 * Builds the payments card: fees, saved cards and billing address for everyone, then two rows kept
 * for main accounts. Of these, the platform link depends on the region and on whether a link
 * exists, and the cash balance row on a region setting. The user comes from the caller, while the
 * link's state is queried by its own row.
 */
import HandCoins from 'lucide-react-native/icons/hand-coins';
import Link from 'lucide-react-native/icons/link';
import Percent from 'lucide-react-native/icons/percent';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { EnvRegionPlatformTransfer } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { accountPlatformTransferConnectionQuery } from '../../core/api/accountProfile';
import { subAccountIsSwitchedOrLoggedIn } from '../../core/subAccount/subAccountIsSwitched';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';
import { PaymentFields } from '../PaymentFields';

function PlatformLinkField() {
  const navigation = useNavigation();
  // The query sits in this component rather than in the section, so it isn't made from here for
  // sub-accounts, whose card doesn't mount the row.
  const { data: nickname, isError } = useQuery(accountPlatformTransferConnectionQuery());
  const canLink = envRegion().platformTransfer === EnvRegionPlatformTransfer.Both;
  // Where the region doesn't allow linking, the row is hidden while loading and when there is no
  // nickname. It appears for an existing link, and also after an error, since a link may then
  // exist unseen. Where linking is allowed, it shows from the start.
  if (!canLink && !nickname && !isError) return null;
  return (
    <AccountField
      additionalText={nickname ?? undefined}
      Icon={Link}
      onPress={() => navigation.navigate('AccountPlatformLink')}
      testID="AccountPlatformLinkField"
      text={t('account.platformLink.title')}
    />
  );
}

/** How money comes and goes. */
export function AccountPaymentsSection({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  // False both for a sub-account that was switched to and for one that logged in itself.
  const isMain = !subAccountIsSwitchedOrLoggedIn(user);
  return (
    <AccountSection title={t('account.section.payments')}>
      <AccountField
        Icon={Percent}
        onPress={() => navigation.navigate('Fees')}
        testID="AccountFees"
        text={t('fees.main.title')}
      />
      <PaymentFields />
      {isMain && <PlatformLinkField />}
      {isMain && envRegion().isCashBalanceEvaluationEnabled && (
        <AccountField
          Icon={HandCoins}
          onPress={() => navigation.navigate('AccountCashBalance')}
          testID="AccountCashBalanceField"
          text={t('account.cashBalance.title')}
        />
      )}
    </AccountSection>
  );
}
