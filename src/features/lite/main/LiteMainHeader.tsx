/*
 * Draws the bar that floats over the main tab, for signed-in users and, through the exported
 * container and mode switch, for guests. The container sets size, insets and shade; glass pills
 * inside it hold the account, the mode switch and the actions. `LiteMainHeader` loads the user and
 * passes it down to the name and icon, which both cope with a user that isn't there yet.
 */
import Building2 from 'lucide-react-native/icons/building-2';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { AccountMainIcon } from '#/features/account/components/account/AccountMainIcon';
import { DevHeaderButton } from '#/features/dev/components/DevHeaderButton';
import { HOME_HEADER_HEIGHT } from '#/features/home/core/homeConstants';
import { homeCaptureAccountSettingsClick } from '#/features/home/utils/analytics/homeCapture';
import { AccountUserCategory } from '#/features/kyc/core/kycEnums';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import { LiteCaptureHistoryButtonSource } from '#/shared/appMode/liteCapture';
import { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import {
  backgroundImageStyle,
  colorWithOpacity,
  ICON_SIZE_DEFAULT,
  Icon,
  Pressable,
  SPACE,
  Styles,
  Text,
  ThemeProvider,
  useInsets,
  useTheme,
} from '#/shared/designSystem';
import { SubAccountAvatar } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { LiteGlass } from '../components/LiteSurfaces';
import { LiteSectionHeaderActions } from '../components/liteSectionHeaders';
import { liteAppModeChoose, useLiteAppModeIsOffered } from '../utils/appMode/liteAppModeChoose';

/**
 * While the button loads, a blank as wide as an icon holds its place, so the neighbours in the
 * pill don't shift.
 */
const HomeSupportButton = lazyPart(
  () => import('#/features/home/components/HomeSupportButton').then((m) => m.HomeSupportButton),
  () => <View style={{ width: ICON_SIZE_DEFAULT }} />,
);

/** Floats over the main tab; a shade keeps what scrolls beneath it from mixing with its texts. */
export function LiteMainHeaderContainer(props: {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  const { left, right, safeArea } = useInsets();
  // Comes from the nearest theme, so a caller that wants the dark look has to wrap the container
  // in its `ThemeProvider`, not put the provider inside.
  const { accentBlack } = useTheme().color;
  const shade = `linear-gradient(${colorWithOpacity(accentBlack, 0.9)}, ${colorWithOpacity(accentBlack, 0)})`;
  // The height includes the padding, so the safe area counts in both: with 44 at the top the bar
  // grows by 44 and is padded by 44, and the row keeps its room.
  const frame = {
    height: HOME_HEADER_HEIGHT + safeArea.top,
    paddingLeft: left + SPACE.xs,
    paddingRight: right + SPACE.xs,
    paddingTop: safeArea.top,
  };
  // `box-none` lets touches between the pills through to the content that scrolls beneath, and the
  // shade takes none at all. The caller's style comes last, so it can override the frame.
  return (
    <View pointerEvents="box-none" style={[styles.bar, frame, props.style]}>
      <View pointerEvents="none" style={[styles.shade, backgroundImageStyle(shade)]} />
      {props.children}
    </View>
  );
}

/**
 * The caller's style follows the pill's own, which is how the mode switch narrows the gap to 2 and
 * the actions widen it.
 */
function LiteMainHeaderSection({ style, ...props }: ViewProps) {
  return <LiteGlass {...props} style={[styles.pill, style]} />;
}

/** The mode's name, which leads to the choice between the two. */
export function LiteMainHeaderAppModeSwitch({ style }: { style?: StyleProp<ViewStyle> }) {
  // When no choice is offered nothing is rendered, and the two side regions share the whole bar.
  if (!useLiteAppModeIsOffered()) return null;
  return (
    <Pressable isControl onPress={liteAppModeChoose} style={style} testID="AppModeSwitch">
      <LiteMainHeaderSection style={{ gap: 2 }}>
        <Text color="textHead" numberOfLines={1} style={styles.shrinking} variant="body">
          {t('liteMain.appModeSwitch')}
        </Text>
        <Icon Icon={ChevronDown} size={16} />
      </LiteMainHeaderSection>
    </Pressable>
  );
}

function UserIcon({ user }: { user: ApiUser | null | undefined }) {
  // Read ahead of the business return, although that branch has no use for it: a category that
  // changes between renders must not change the number of hooks.
  const hasSubAccounts = featureIsEnabled(useAppFeatures().subAccount);
  if (user?.category === AccountUserCategory.B2B) {
    return <Icon color="accentBlue" color2="accentWhite" Icon={Building2} />;
  }
  // An alias of exactly null marks the main account, provided sub-accounts play a role: the
  // feature is on, or the user has a `hasSubAccounts` value, even false. With alias null, no such
  // value and the feature off, the avatar is drawn with the letter S.
  const isMain = user?.alias === null && (user.hasSubAccounts != null || hasSubAccounts);
  return !user || isMain ? (
    <AccountMainIcon size={24} />
  ) : (
    <SubAccountAvatar color={user.avatarColor} name={user.alias ?? 'S'} size={24} />
  );
}

/**
 * The icon is there from the first render and the nickname joins it once known. A long nickname
 * shrinks and loses its middle, so its start and end stay readable.
 */
function LiteMainHeaderUserName({
  user,
  style,
  ...props
}: ViewProps & { user: ApiUser | null | undefined }) {
  return (
    <View {...props} style={[styles.user, style]}>
      <UserIcon user={user} />
      {!!user?.nickname && (
        <Text
          color="textHead"
          ellipsizeMode="middle"
          numberOfLines={1}
          style={styles.shrinking}
          testID="Nickname"
          variant="body"
        >
          {user.nickname}
        </Text>
      )}
    </View>
  );
}

/** The account, the way to the pro app, support and the history. */
export function LiteMainHeader() {
  const navigation = useNavigation();
  const user = useUser().data;
  // The click is recorded before the navigation starts.
  const accountOpen = () => {
    homeCaptureAccountSettingsClick();
    navigation.navigate('Account');
  };
  // The outer regions have equal flex, which keeps the switch in the centre however long the
  // nickname is. The left one clips what doesn't fit, so the name can't run into the switch.
  return (
    <ThemeProvider value="dark">
      <LiteMainHeaderContainer>
        <View style={[styles.region, styles.start]}>
          <Pressable
            accessibilityLabel={[t('home.account'), user?.nickname].filter(Boolean).join(', ')}
            isControl
            onPress={accountOpen}
            style={styles.shrinking}
            testID="LiteAccount"
          >
            <LiteMainHeaderSection>
              <LiteMainHeaderUserName user={user} />
            </LiteMainHeaderSection>
          </Pressable>
        </View>
        <LiteMainHeaderAppModeSwitch />
        <View style={[styles.region, styles.end]}>
          <LiteMainHeaderSection style={{ gap: SPACE.l }}>
            <DevHeaderButton />
            <HomeSupportButton />
            <LiteSectionHeaderActions
              historyCategory={LiteHistoryCategory.MoneyInOut}
              historySource={LiteCaptureHistoryButtonSource.Main}
            />
          </LiteMainHeaderSection>
        </View>
      </LiteMainHeaderContainer>
    </ThemeProvider>
  );
}

const styles = Styles.create({
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
    left: 0,
    paddingBottom: SPACE.s,
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 1,
  },
  shade: { bottom: SPACE.s, left: 0, position: 'absolute', right: 0, top: 0 },
  pill: {
    alignItems: 'center',
    borderRadius: 999,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.s,
  },
  shrinking: { flexShrink: 1 },
  user: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.s },
  region: { flex: 1, flexDirection: 'row' },
  start: { overflow: 'hidden' },
  end: { justifyContent: 'flex-end' },
});
