/*
 * Reminds the user of setup that is still open: two-factor login, and the next step towards a
 * crypto card. Both reminders take the user from `useOwner`, so neither appears inside a
 * sub-account or before the user is known. The card's reminder has two layers: the outer one
 * decides whether the card concerns this user at all, and the inner one reads the card account,
 * finds the step and leads to the screen for it.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CreditCard from 'lucide-react-native/icons/credit-card';
import { View } from 'react-native';
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import {
  cryptoCardProgressStep,
  cryptoCardProgressStepToPercent,
} from '#/features/cryptoCard/core/cryptoCardAccountRules';
import { cryptoCardCaptureHomeProgressClick } from '#/features/cryptoCard/core/cryptoCardCapture';
import { CryptoCardProgressStep } from '#/features/cryptoCard/core/cryptoCardConstants';
import { useCryptoCardAccount } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { useCryptoCardAccountCards } from '#/features/cryptoCard/core/useCryptoCardCards';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useUser } from '#/shared/api/core/session/useUser';
import { cryptoCardNavigateToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import {
  AlertSimple,
  AlertWarning,
  ButtonSimple,
  Icon,
  IconFramed,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  SvgWarningFilled,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { homeCapture2faActiveClicked } from '../utils/analytics/homeCapture';

/** Nobody while a main account acts inside a sub-account, which has nothing of this to set up. */
function useOwner() {
  const user = useUser().data;
  // Undefined stands for an unknown user too, so callers need a single check for both cases.
  return subAccountIsSwitched(user) ? undefined : user;
}

/**
 * Waits for the user before it warns, so that somebody who is already enrolled doesn't see the
 * warning flash by during loading.
 */
export function HomeAlert2FA() {
  const navigation = useNavigation();
  const user = useOwner();
  if (!user || twoFaIsEnrolled(user)) return null;
  const open = () => {
    homeCapture2faActiveClicked();
    navigation.navigate('Account2FA');
  };
  return (
    <AlertSimple
      Icon={SvgWarningFilled}
      text={t('home.welcome.twoFactor.text')}
      title={t('home.welcome.twoFactor.title')}
    >
      <ButtonSimple
        Button={AlertWarning.Button}
        onPress={open}
        testID="HomeAlert2FAConfirm"
        text={t('home.welcome.twoFactor.confirm')}
      />
    </AlertSimple>
  );
}

/**
 * A component of its own, so that its hooks for the account and the cards run only once the outer
 * checks have passed.
 */
function CryptoCardStep() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { account, currency } = useCryptoCardAccount();
  // The hooks stand among the arguments and thus run on each render, ahead of the early return
  // below. Moving them behind it would change the order of hooks between renders.
  const step = cryptoCardProgressStep(account, useAppFeatures(), useCryptoCardAccountCards());
  // The last step would stay for ever: a browser can't tell whether the phone's wallet has the card.
  if (!step || step === CryptoCardProgressStep.PlatformPay) return null;

  // Activation happens on the dashboard and identity checks have their own screen. Any other step
  // falls through to the landing screen, which is the one that needs the currency.
  const open = () => {
    cryptoCardCaptureHomeProgressClick({ step });
    if (step === CryptoCardProgressStep.ActivateCard) cryptoCardNavigateToDashboard(navigation);
    else if (step === CryptoCardProgressStep.PassKyc) navigation.navigate('CryptoCardKyc');
    else navigation.navigate('CryptoCardLanding', { currency });
  };
  return (
    <Pressable onPress={open} style={styles.card} testID="HomeCryptoCardProgress">
      <IconFramed color="accentOrange" Icon={CreditCard} />
      <View style={styles.texts}>
        <Text color="textHead" font="InterMedium">
          {t('home.card.title')}
        </Text>
        <Text variant="body-s">{t(`home.card.step.${step}`)}</Text>
        <View style={styles.track}>
          <View
            style={[styles.done, { width: `${cryptoCardProgressStepToPercent(step) ?? 0}%` }]}
          />
        </View>
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
    </Pressable>
  );
}

export function HomeCryptoCardProgress() {
  // Read before the return, because `&&` would skip a hook on its right side. For the same reason
  // `useOwner()` stands first below: behind `isOffered` it would run on some renders and not on
  // others.
  const isOffered = featureIsVisible(useAppFeatures().cryptoCard);
  return useOwner() && isOffered ? <CryptoCardStep /> : null;
}

/**
 * The track clips its content, so the square bar inside takes on the rounded ends. The bar's width
 * comes from the step's percentage, or 0 if the step has none.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.l,
  },
  texts: { flex: 1, gap: SPACE.xxs },
  track: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 2,
    marginTop: SPACE.xs,
    overflow: 'hidden',
  },
  done: { backgroundColor: theme.color.accentOrange, height: 4 },
}));
