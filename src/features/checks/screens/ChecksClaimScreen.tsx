/*
 * Presents a check to its recipient and leads on to claiming it; the claim itself isn't sent from
 * here. The screen takes the id from the route and lets CheckClaimGate supply the check, which
 * ClaimPage then shows with its amount, note and picture. Stage measures the room left between the
 * texts and the button and fits the picture into it. A press on the button chooses the next screen
 * by the check's security type.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { CryptoCardDashboardHeaderButtonBlur } from '#/features/cryptoCard/components/dashboard/CryptoCardDashboardHeaderButtonBlur';
import { reducedMotion } from '#/platform/reducedMotion';
import {
  AlertSimple,
  motion,
  Pressable,
  RADIUS,
  Screen,
  SPACE,
  StyleBreakpoint,
  Styles,
  SvgAlertFilled,
  Text,
  ThemeProvider,
  useStyleBreakpoint,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CheckBackdrop } from '../components/CheckBackdrop';
import { CheckClaimGate } from '../components/CheckClaimGate';
import { CHECK_ASPECT_RATIO, CHECK_WIDTH_MAX, CheckPicture } from '../components/CheckPicture';
import type { CheckDetails } from '../core/api/checks';
import { checkAmountFormat } from '../core/checkRules';
import { CheckSecurityType } from '../core/checksEnums';
import {
  checksCaptureCheck,
  checksCaptureClaimFlowClick,
  checksCaptureClaimFlowStart,
} from '../utils/checksCapture';

/**
 * Limits the long side of a turned check, in place of CHECK_WIDTH_MAX.
 */
const TURNED_WIDTH_MAX = 520;

/** The check fills the stage: upright on a phone, where it is drawn larger so. */
function Stage({ check }: { check: CheckDetails }) {
  const isTurned = useStyleBreakpoint() === StyleBreakpoint.Mobile;
  // Unknown until the first layout; the picture isn't drawn before that, as it would have no size.
  const [room, setRoom] = useState<{ width: number; height: number }>();
  // The room as seen from the check: along runs with its width, across with its height. Turned by
  // 90 degrees, its width runs down the screen, so the two measures swap.
  const [along = 0, across = 0] = isTurned
    ? [room?.height, room?.width]
    : [room?.width, room?.height];
  const widthMax = isTurned ? TURNED_WIDTH_MAX : CHECK_WIDTH_MAX;
  // The greatest width that fits lengthwise, keeps the height within across, and stays under the
  // limit. If the ratio were 2, a turned check in a room 300 wide and 500 high would get min(500,
  // 600, 520) = 500.
  const width = Math.min(along, across * CHECK_ASPECT_RATIO, widthMax);
  // Rotation doesn't alter the layout, which still sees the unturned width of, say, 500 in a stage
  // 300 wide. The picture is therefore placed absolutely, so that it can't stretch the stage whose
  // size it depends on.
  return (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)} style={styles.stage}>
      {room && (
        <View style={[styles.picture, { width }, isTurned && styles.turned]}>
          <CheckPicture check={check} style={styles.frame}>
            {!reducedMotion() && <View style={styles.gleam} />}
          </CheckPicture>
        </View>
      )}
    </View>
  );
}

function ClaimPage({ canceledAddress, check }: { canceledAddress?: string; check: CheckDetails }) {
  const navigation = useNavigation();
  const { id: checkId, isPasswordReassigned, note, securityType } = check;
  // Depends on the id alone, so a refetched copy of the same check doesn't capture another start.
  useEffect(() => checksCaptureClaimFlowStart({ checkId }), [checkId]);

  const claim = () => {
    checksCaptureClaimFlowClick(checksCaptureCheck(check));
    // A recoverable check needs no code and goes straight to the recipient's details. Otherwise
    // the code comes first, and the flag tells that screen whether a mailed code has yet to be
    // replaced.
    if (securityType === CheckSecurityType.Recoverable)
      navigation.navigate('ChecksExternalDetails', { checkId });
    else navigation.navigate('ChecksEnterSecurityCode', { checkId, isPasswordReassigned });
  };

  // The dark theme wraps header and page alike, whatever theme surrounds them. The alert on a
  // returned claim appears only if an address was passed in.
  return (
    <ThemeProvider value="dark">
      <NavigationHeader color="accentWhite" overlaysContent />
      <Screen style={styles.screen} testID="ChecksClaim">
        <CheckBackdrop />
        <View style={styles.words}>
          <Text.Heading style={styles.centred} variant="h3">
            {t('checks.claim.title', { amount: checkAmountFormat(check) })}
          </Text.Heading>
          {/* Written from right to left, it still stays within its quotation marks. */}
          {note && <Text numberOfLines={3} style={styles.centred}>{`“\u2068${note}\u2069”`}</Text>}
        </View>
        {canceledAddress && (
          <AlertSimple
            Icon={SvgAlertFilled}
            testID="ChecksCanceledAddress"
            text={t('checks.claim.returned.text', { address: canceledAddress })}
            title={t('checks.claim.returned.title')}
          />
        )}
        <Stage check={check} />
        <Pressable isControl onPress={claim} style={styles.button} testID="ChecksClaimButton">
          <CryptoCardDashboardHeaderButtonBlur style={styles.glass} />
          <Text variant="h4">{t('checks.claim.action')}</Text>
        </Pressable>
      </Screen>
    </ThemeProvider>
  );
}

export function ChecksClaimScreen() {
  const { canceledAddress, checkId } = useRoute<'ChecksClaim'>().params;
  // The page is a function of the check, so ClaimPage always has one and needs no loading state of
  // its own.
  return (
    <CheckClaimGate checkId={checkId}>
      {(check) => <ClaimPage canceledAddress={canceledAddress} check={check} />}
    </CheckClaimGate>
  );
}

/**
 * The gleam is transparent at rest as well as at both ends of its run, so nothing of it remains
 * afterwards. The glass repeats the button's radius of 22, which is more than half its height of
 * 40, so that both have the same round ends.
 */
const styles = Styles.create({
  screen: { gap: SPACE.xl },
  words: { gap: SPACE.xs, marginTop: SPACE.xxxl },
  centred: { textAlign: 'center' },
  stage: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  picture: { position: 'absolute' },
  turned: { transform: 'rotate(-90deg)' },
  frame: {
    borderRadius: RADIUS.xl,
    boxShadow: '0 0 0 1px rgba(255, 255, 255, 0.2)',
    maxWidth: '100%',
  },
  // Light passes over the check once.
  gleam: {
    ...Styles.absoluteFill,
    backgroundImage:
      'linear-gradient(110deg, transparent 30%, rgba(255, 255, 255, 0.4), transparent 70%)',
    opacity: 0,
    ...motion({
      animationKeyframes: {
        '0%': { opacity: 0, transform: 'translateX(-60%)' },
        '50%': { opacity: 1, transform: 'translateX(0)' },
        '100%': { opacity: 0, transform: 'translateX(60%)' },
      },
      animationDuration: '3000ms',
      animationTimingFunction: 'linear',
    }),
  } as object,
  button: {
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: 22,
    height: 40,
    justifyContent: 'center',
    marginBottom: SPACE.l,
    minWidth: 170,
    paddingHorizontal: SPACE.xl,
  },
  glass: { borderColor: 'rgba(255, 255, 255, 0.4)', borderRadius: 22, borderWidth: 1 },
});
