/*
 * Shows a new account how far it has come between signing up and its first deposit, with the
 * action that fits that point. One realtime query over the KYC tiers is reduced by
 * kycAccountStatus to a single status, which then decides the current badge, the picture, the
 * texts and the button. Until a status is there, a loader or a retry takes the place of all of
 * that. The status value is also spliced into translation keys and test IDs, so adding a status
 * means adding its texts under home.timeline.
 */
import Check from 'lucide-react-native/icons/check';
import CloudOff from 'lucide-react-native/icons/cloud-off';
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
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
  Loader,
  SPACE,
  StyleBreakpoint,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { welcomeSecurityDidComplete } from '#/shared/notifications/welcomeSecurityDidComplete';
import { homeCaptureKycSubmittedBannerShown } from '../utils/analytics/homeCapture';
import { completeSecuritySetup } from './completeSecuritySetup';
import { HOME_TEXT_SOFT } from './onGradient';
import { TimelinePicture } from './TimelinePicture';
import { useTimelineSizes } from './useTimelineSizes';

/**
 * The order matters: Timeline compares positions in this list with the current index. Each name
 * also completes a key under home.timeline.step, and the label alignments in Timeline are matched
 * to the steps by index, so a change here touches all three.
 */
const STEPS = ['signUp', 'verify', 'deposit'] as const;

/**
 * Steps before current get a check on a filled badge, the current one shows its number at full
 * strength, and later ones are dimmed. With current 1, signUp is checked, verify shows 2, and
 * deposit shows 3 at 0.4 opacity along with the line leading to it. A line belongs to the step on
 * its right, so the first step has none and keeps its natural width while the others share the
 * rest.
 */
function Timeline({ current }: { current: number }) {
  const styles = useStyles(sheet);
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

type StepProps = { children?: ReactNode; status: KycTierStatus };

/**
 * Title and text come from the status alone; the caller supplies just the action. Without children
 * the action row stays as an empty box with its top padding.
 */
function Step({ children, status }: StepProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.step} testID={`HomeTimeline/${status}`}>
      <TimelinePicture size={useTimelineSizes().picture} status={status} />
      <View style={styles.texts}>
        <Text.Heading color="accentWhite" style={styles.text} variant="h3">
          {t(`home.timeline.${status}.title`)}
        </Text.Heading>
        <Text color={HOME_TEXT_SOFT} style={styles.text}>
          {t(`home.timeline.${status}.text`)}
        </Text>
        <View style={styles.action}>{children}</View>
      </View>
    </View>
  );
}

/**
 * One test ID serves every button of the timeline, which works because no state renders more than
 * one of them.
 */
function StepButton(props: { onPress: () => unknown; text: string }) {
  return (
    <ButtonSimple {...props} Button={ButtonPrimaryWhite} size="l" testID="HomeTimelineAction" />
  );
}

/**
 * A component of its own, so that its effect is tied to the submitted state appearing and not to
 * Content, which stays mounted while the status changes.
 */
function KycAlertSubmitted() {
  const navigation = useNavigation();
  // Undefined until the user is loaded. The button waits for that, so it does not flash up for
  // someone whose security setup is already complete.
  const user = useUser().data;
  // The empty dependency list captures the banner once per mount. If the status leaves Submitted
  // and comes back, this mounts anew and captures again.
  useEffect(() => homeCaptureKycSubmittedBannerShown(), []);
  return (
    <Step status={KycTierStatus.Submitted}>
      {user && !welcomeSecurityDidComplete(user) && (
        <StepButton
          onPress={() => completeSecuritySetup(navigation)}
          text={t('home.security.confirm')}
        />
      )}
    </Step>
  );
}

/**
 * Both hooks run before the first return, because the status can change between renders and React
 * needs the same hooks in the same order each time.
 */
function Content({ status }: { status: KycTierStatus }) {
  const navigation = useNavigation();
  const deposit = useDepositNavigation();
  if (status === KycTierStatus.Submitted) return <KycAlertSubmitted />;
  if (status === KycTierStatus.Completed) {
    return (
      <Step status={status}>
        <StepButton
          onPress={() => deposit.handlePress()}
          text={t('home.section.welcome.deposit.action')}
        />
      </Step>
    );
  }
  // Any status but Submitted and Completed arrives here. Rejected leads to Support and the rest to
  // Kyc, and each of them needs an action text of its own, which the two earlier cases do not.
  const isRejected = status === KycTierStatus.Rejected;
  return (
    <Step status={status}>
      <StepButton
        onPress={() => navigation.navigate(isRejected ? 'Support' : 'Kyc')}
        text={t(`home.timeline.${status}.action`)}
      />
    </Step>
  );
}

function Failed({ onRetry }: { onRetry: () => unknown }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.result} testID="HomeTimeline/failed">
      <Icon color="accentWhite" Icon={CloudOff} size={64} />
      <Text.Heading color="accentWhite" variant="h3">
        {t('home.timeline.failed.title')}
      </Text.Heading>
      <Text color={HOME_TEXT_SOFT}>{t('home.timeline.failed.text')}</Text>
      <View style={styles.resultAction}>
        <StepButton onPress={onRetry} text={t('global.action.retry')} />
      </View>
    </View>
  );
}

/** A new account's way to its first deposit. */
export function HomeWelcomeSectionTimeline() {
  const styles = useStyles(sheet);
  // The select step means that data is already the account status, not the list of tiers.
  const {
    data: status,
    isError,
    refetch,
  } = useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus });
  // The status is tested before the error, so a failed refresh does not replace a timeline that
  // still has data. An existing account has signed up, hence current is never 0: it is 2 once KYC
  // is completed and 1 for all other statuses, Rejected included.
  return (
    <View style={[styles.block, { minHeight: useTimelineSizes().block }]} testID="HomeTimeline">
      {status && <Timeline current={status === KycTierStatus.Completed ? 2 : 1} />}
      {status ? (
        <Content status={status} />
      ) : isError ? (
        <Failed onRetry={refetch} />
      ) : (
        <Loader size={32} style={{ alignSelf: 'center', marginVertical: 'auto' }} />
      )}
    </View>
  );
}

const sheet = Styles.create(({ bp }) => {
  const isTablet = bp === StyleBreakpoint.Tablet;
  // On a tablet the picture and the texts stand side by side, so the block's width is the sum of a
  // 240 picture column, the xxl gap used in step and the 350 limit used in texts. Change those
  // together. The badge radius of 13 is half its size of 26, which makes it a circle.
  return {
    block: {
      alignSelf: 'center',
      gap: SPACE.l,
      maxWidth: isTablet ? 240 + SPACE.xxl + 350 : 500,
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
    step: {
      alignItems: 'center',
      flex: 1,
      flexDirection: isTablet ? 'row' : 'column',
      gap: isTablet ? SPACE.xxl : SPACE.s,
      justifyContent: 'center',
    },
    texts: {
      gap: SPACE.s,
      ...(isTablet ? { flex: 1, maxWidth: 350 } : { alignSelf: 'stretch' }),
    },
    text: { textAlign: isTablet ? 'left' : 'center' },
    action: { alignItems: isTablet ? 'flex-start' : 'stretch', paddingTop: SPACE.m },
    result: {
      alignItems: 'center',
      alignSelf: 'center',
      flex: 1,
      gap: SPACE.s,
      justifyContent: 'center',
      maxWidth: 500,
      width: '100%',
    },
    resultAction: { alignSelf: isTablet ? 'center' : 'stretch', paddingTop: SPACE.m },
  } as const;
});
