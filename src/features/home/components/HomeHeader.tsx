/*
 * Draws the bar that lies over the top of the home screen while content scrolls beneath it. Login
 * decides its shape: a user gets the avatar and a name to copy, a guest a sign-up button in
 * tighter spacing, with the avatar only at normal text size. The name and the support button load
 * later, and until then simpler parts hold their places. The scroll position reaches the bar as a
 * live value, which drives nothing but the opacity of the backing.
 */
import Search from 'lucide-react-native/icons/search';
import { useRef } from 'react';
import { View } from 'react-native';
import { AccountAvatar } from '#/features/account/components/account/AccountAvatar';
import { DevHeaderButton } from '#/features/dev/components/DevHeaderButton';
import { textScale } from '#/platform/textScale';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ICON_SIZE_DEFAULT,
  Pressable,
  SPACE,
  Styles,
  useInsets,
  useLiveStyle,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { lazyPart } from '#/shared/other/core/lazyPart';
import type { Live } from '#/shared/other/core/live';
import { HOME_HEADER_HEIGHT } from '../core/homeConstants';
import {
  homeCaptureAccountSettingsClick,
  homeHeaderCaptureGlobalSearchClick,
} from '../utils/analytics/homeCapture';
import { ButtonSecondaryFilledWhite } from '../welcome/onGradient';
import { HomeAccountName } from './HomeAccountName';
import { HomeHeaderAppModeSwitch } from './HomeHeaderAppModeSwitch';
import { HomeQrScannerButton } from './HomeQrScannerButton';

// Few press it, and what copies can come later.
const HomeAccountNameCopy = lazyPart(
  () => import('./HomeAccountNameCopy').then((m) => m.HomeAccountNameCopy),
  HomeAccountName,
);

/**
 * Holds an icon's width until the support button has loaded. With nothing there, the search and
 * scanner icons would jump to the left when it arrives.
 */
const HomeSupportButton = lazyPart(
  () => import('./HomeSupportButton').then((m) => m.HomeSupportButton),
  () => <View style={{ width: ICON_SIZE_DEFAULT }} />,
);

const AVATAR_SIZE = 36;
/** Points of scrolling over which the bar gets its backing. */
const BACKING_DISTANCE = 24;

type HomeHeaderProps = {
  /** Behind the white controls, once content has scrolled under them. */
  backingColor: string;
  /**
   * How far the content has scrolled, in points.
   */
  scrollY: Live<number>;
};

export function HomeHeader({ backingColor, scrollY }: HomeHeaderProps) {
  const navigation = useNavigation();
  const { left, right, safeArea } = useInsets();
  const isLoggedIn = useIsLoggedIn();
  // In large print, a guest's button needs its room, and leads to the same screen.
  const hasAvatar = isLoggedIn || textScale() === 1;
  const backing = useRef<View>(null);
  // At 12 points the backing is half opaque (12 / 24 = 0.5). From 24 on, the minimum keeps it at
  // 1, however far the content goes.
  useLiveStyle(backing, scrollY, (y) => ({ opacity: String(Math.min(y / BACKING_DISTANCE, 1)) }));

  // One press for both kinds of visitor: the same event is captured, and only the destination
  // depends on login.
  const accountOpen = () => {
    homeCaptureAccountSettingsClick();
    navigation.navigate(isLoggedIn ? 'Account' : 'AuthLanding');
  };
  const searchOpen = () => {
    homeHeaderCaptureGlobalSearchClick();
    navigation.navigate('GlobalSearch');
  };
  // The top inset counts twice on purpose: it makes the bar taller and pads it by as much, so the
  // row keeps its own height. With an inset of 47 the bar is 64 + 47 = 111 high, and the controls
  // still have 64.
  const frame = {
    height: HOME_HEADER_HEIGHT + safeArea.top,
    paddingLeft: left,
    paddingRight: right,
    paddingTop: safeArea.top,
  };
  // Later styles win, so `tight` must follow `start` and `bar` to replace their gap for a guest.
  return (
    <View style={[styles.bar, frame, !isLoggedIn && styles.tight]}>
      <View ref={backing} style={[Styles.absoluteFill, { backgroundColor: backingColor }]} />
      <View style={[styles.group, styles.start, !isLoggedIn && styles.tight]}>
        {hasAvatar && (
          <Pressable
            accessibilityLabel={t('home.account')}
            isControl
            onPress={accountOpen}
            testID={isLoggedIn ? 'HomeAccount' : 'HomeGuest'}
          >
            <AccountAvatar size={AVATAR_SIZE} />
          </Pressable>
        )}
        {isLoggedIn ? (
          <HomeAccountNameCopy />
        ) : (
          <ButtonSecondaryFilledWhite
            onPress={() => navigation.navigate('Register')}
            size="s"
            style={{ flexShrink: 1 }}
            testID="Register"
          >
            <ButtonSecondaryFilledWhite.Text numberOfLines={1}>
              {t('home.signUp')}
            </ButtonSecondaryFilledWhite.Text>
          </ButtonSecondaryFilledWhite>
        )}
      </View>
      <HomeHeaderAppModeSwitch />
      <View style={[styles.group, !isLoggedIn && styles.tightIcons]}>
        {/* A guest's stands on the next screen: here it would cut what leads there. */}
        {isLoggedIn && <DevHeaderButton />}
        <ButtonIcon
          accessibilityLabel={t('home.search')}
          Button={ButtonPlainPrimary}
          Icon={Search}
          onPress={searchOpen}
          testID="HomeSearch"
        />
        <HomeQrScannerButton />
        <HomeSupportButton />
      </View>
    </View>
  );
}

/**
 * `start` takes the width that the other parts leave. Its minimum keeps room for the avatar, while
 * the name or the sign-up button beside it shrinks and is cut to one line.
 */
const styles = Styles.create({
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    left: 0,
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 1,
  },
  group: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  start: { flex: 1, gap: SPACE.m, minWidth: AVATAR_SIZE },
  // For a guest, "Sign up" must fit narrow phones in every language.
  tight: { gap: SPACE.s },
  tightIcons: { gap: SPACE.m },
});
