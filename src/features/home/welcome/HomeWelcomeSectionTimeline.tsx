import Check from 'lucide-react-native/icons/check';
import CloudOff from 'lucide-react-native/icons/cloud-off';
import Hourglass from 'lucide-react-native/icons/hourglass';
import ScanFace from 'lucide-react-native/icons/scan-face';
import ShieldX from 'lucide-react-native/icons/shield-x';
import Wallet from 'lucide-react-native/icons/wallet';
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { useDepositNavigation } from '#/features/deposit/core/useDepositNavigation';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { kycAccountStatus } from '#/features/kyc/core/kycTier';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonPrimaryWhite,
  ButtonSimple,
  COLOR_BLACK,
  COLOR_WHITE,
  Icon,
  type IconDrawing,
  Loader,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { welcomeSecurityDidComplete } from '#/shared/notifications/welcomeSecurityDidComplete';
import { HOME_TIMELINE_HEIGHT } from '../core/homeConstants';
import { homeCaptureKycSubmittedBannerShown } from '../utils/analytics/homeCapture';
import { completeSecuritySetup } from './completeSecuritySetup';
import { HOME_TEXT_SOFT } from './onGradient';

const STEPS = ['signUp', 'verify', 'deposit'] as const;

function Timeline({ current }: { current: number }) {
  const { t } = useTranslation();
  return (
    <View style={{ gap: SPACE.xs }}>
      <View style={styles.badges}>
        {STEPS.map((step, index) => (
          <View key={step} style={[styles.badges, index > 0 && styles.grow]}>
            {index > 0 && <View style={[styles.line, index > current && styles.ahead]} />}
            <View
              style={[
                styles.badge,
                index < current && styles.badgeDone,
                index > current && styles.ahead,
              ]}
            >
              {index < current ? (
                <Icon color={COLOR_BLACK} Icon={Check} size={16} />
              ) : (
                <Text color="accentWhite" variant="body-s">
                  {index + 1}
                </Text>
              )}
            </View>
          </View>
        ))}
      </View>
      <View style={{ flexDirection: 'row' }}>
        {STEPS.map((step, index) => (
          <Text
            aria-current={index === current ? 'step' : undefined}
            color={index === current ? 'accentWhite' : HOME_TEXT_SOFT}
            key={step}
            style={[styles.grow, { textAlign: (['left', 'center', 'right'] as const)[index] }]}
            variant="body-s"
          >
            {t(`home.timeline.step.${step}`)}
          </Text>
        ))}
      </View>
    </View>
  );
}

type StepProps = { children?: ReactNode; name: string; Picture: IconDrawing };

function Step({ children, name, Picture }: StepProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.step} testID={`HomeTimeline/${name}`}>
      <View style={styles.picture}>
        <Icon color="accentWhite" Icon={Picture} size={36} />
      </View>
      <Text accessibilityRole="header" color="accentWhite" style={styles.text} variant="h3">
        {t(`home.timeline.${name}.title`)}
      </Text>
      <Text color={HOME_TEXT_SOFT} style={styles.text}>
        {t(`home.timeline.${name}.text`)}
      </Text>
      <View style={styles.action}>{children}</View>
    </View>
  );
}

function StepButton(props: { onPress: () => unknown; text: string }) {
  return (
    <ButtonSimple {...props} Button={ButtonPrimaryWhite} size="l" testID="HomeTimelineAction" />
  );
}

function KycAlertSubmitted() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const user = useUser().data;
  useEffect(() => homeCaptureKycSubmittedBannerShown(), []);
  return (
    <Step name={KycTierStatus.Submitted} Picture={Hourglass}>
      {user && !welcomeSecurityDidComplete(user) && (
        <StepButton
          onPress={() => completeSecuritySetup(navigation)}
          text={t('home.security.confirm')}
        />
      )}
    </Step>
  );
}

function Content({ status }: { status: KycTierStatus }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const deposit = useDepositNavigation();
  if (status === KycTierStatus.Submitted) return <KycAlertSubmitted />;
  if (status === KycTierStatus.Completed) {
    return (
      <Step name={status} Picture={Wallet}>
        <StepButton
          onPress={() => deposit.handlePress()}
          text={t('home.section.welcome.deposit.action')}
        />
      </Step>
    );
  }
  const isRejected = status === KycTierStatus.Rejected;
  return (
    <Step name={status} Picture={isRejected ? ShieldX : ScanFace}>
      <StepButton
        onPress={() => navigation.navigate(isRejected ? 'Support' : 'Kyc')}
        text={t(`home.timeline.${status}.action`)}
      />
    </Step>
  );
}

/** A new account's way to its first deposit. */
export function HomeWelcomeSectionTimeline() {
  const { t } = useTranslation();
  const {
    data: status,
    isError,
    refetch,
  } = useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus });
  return (
    <View style={styles.block} testID="HomeTimeline">
      {status && <Timeline current={status === KycTierStatus.Completed ? 2 : 1} />}
      {status ? (
        <Content status={status} />
      ) : isError ? (
        <Step name="failed" Picture={CloudOff}>
          <StepButton onPress={refetch} text={t('global.action.retry')} />
        </Step>
      ) : (
        <Loader size={32} style={{ alignSelf: 'center', marginVertical: 'auto' }} />
      )}
    </View>
  );
}

const styles = Styles.create({
  block: {
    alignSelf: 'center',
    gap: SPACE.l,
    maxWidth: 500,
    minHeight: HOME_TIMELINE_HEIGHT,
    paddingTop: SPACE.s,
    width: '100%',
  },
  badges: { alignItems: 'center', flexDirection: 'row' },
  grow: { flex: 1 },
  line: { backgroundColor: COLOR_WHITE, flex: 1, height: 1, marginHorizontal: SPACE.s },
  badge: {
    alignItems: 'center',
    borderColor: COLOR_WHITE,
    borderRadius: 13,
    borderWidth: 1,
    height: 26,
    justifyContent: 'center',
    width: 26,
  },
  badgeDone: { backgroundColor: COLOR_WHITE },
  ahead: { opacity: 0.4 },
  step: { alignItems: 'center', flex: 1, gap: SPACE.s, justifyContent: 'center' },
  picture: {
    alignItems: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.12)',
    borderRadius: 40,
    height: 80,
    justifyContent: 'center',
    marginBottom: SPACE.s,
    width: 80,
  },
  text: { textAlign: 'center' },
  action: { alignSelf: 'stretch', paddingTop: SPACE.m },
});
