/*
 * Shows the protection settings on one card, with the on or off state of two-factor sign-in and of
 * the app lock. The two-factor state comes from the user passed in, whereas the app lock's comes
 * from a query for the PIN record. Most rows navigate to a fixed route; the anti-phishing row uses
 * a handler from its own hook. The password row is left out while the app is switched to a
 * sub-account.
 */
import BookUser from 'lucide-react-native/icons/book-user';
import KeyRound from 'lucide-react-native/icons/key-round';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import MailCheck from 'lucide-react-native/icons/mail-check';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { authPinIsSet } from '#/features/security/core/pin/AuthPinRecord';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { subAccountIsSwitched } from '../../core/subAccount/subAccountIsSwitched';
import { useAntiPhishingNavigation } from '../../security/utils/useAntiPhishingNavigation';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';

/** What protects the account and the app. */
export function AccountSecuritySection({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  // The row gets this function as its press handler, so the choice of the target belongs to the
  // hook and not to this section.
  const antiPhishingOpen = useAntiPhishingNavigation();
  // Undefined until the record has loaded. The row then shows no value, rather than claiming that
  // the lock is off before that is known.
  const { data: pin } = useQuery(authPinQuery());
  // Used twice in the row: for the text, and for an orange dot that appears when two-factor is
  // off.
  const isTwoFaOn = twoFaIsEnrolled(user);
  // Turns a flag into the translated word, so that the two-factor and app lock rows read alike.
  const state = (isOn: boolean) => t(isOn ? 'global.on' : 'global.off');
  // The password row shows a value in one case: when isPasswordCreateEnabled is set, it says that
  // there is none yet. Otherwise it shows just its title.
  return (
    <AccountSection title={t('account.section.security')}>
      <AccountField
        Icon={ShieldCheck}
        additionalText={state(isTwoFaOn)}
        onPress={() => navigation.navigate('Account2FA')}
        statusColor={isTwoFaOn ? undefined : 'accentOrange'}
        testID="AccountTwoFa"
        text={t('twoFa.settings.title')}
      />
      {!subAccountIsSwitched(user) && (
        <AccountField
          Icon={KeyRound}
          additionalText={user.isPasswordCreateEnabled ? t('account.password.none') : undefined}
          onPress={() => navigation.navigate('ChangePassword')}
          testID="AccountPassword"
          text={t('account.password.title')}
        />
      )}
      <AccountField
        Icon={LockKeyhole}
        additionalText={pin && state(authPinIsSet(pin))}
        onPress={() => navigation.navigate('AccountAppLock')}
        testID="AccountAppLockField"
        text={t('account.appLock.title')}
      />
      <AccountField
        Icon={BookUser}
        onPress={() => navigation.navigate('Whitelist')}
        testID="AccountWhitelist"
        text={t('whitelist.title')}
      />
      <AccountField
        Icon={MailCheck}
        onPress={antiPhishingOpen}
        testID="AccountAntiPhishing"
        text={t('antiPhishing.main.title')}
      />
    </AccountSection>
  );
}
