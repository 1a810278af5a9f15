/*
 * Draws the screens for the states of a business verification, one exported component for each
 * state. They share a frame that sets the navigation header, allows a refresh and puts the title
 * above the state's own content. Which one to show is up to the caller, as nothing here reads the
 * status. Two of them, started and other, also list what the application needs and take the
 * `onPress` that opens it.
 */
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import Building2 from 'lucide-react-native/icons/building-2';
import Landmark from 'lucide-react-native/icons/landmark';
import UsersRound from 'lucide-react-native/icons/users-round';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  AlertAccent,
  AlertError,
  AlertSimple,
  AlertSuccess,
  ButtonSimple,
  Icon,
  IconFramed,
  Screen,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';

/**
 * These go straight to `Screen`, so `style` restyles the whole screen and not the header or the
 * alert in it.
 */
type KybStatusProps = { style?: StyleProp<ViewStyle>; testID?: string };

/**
 * The order here is the order on the screen. `as const` keeps the names as literals, so that
 * `kyb.application.company` and its siblings are built from known keys; a new entry needs its
 * translation too.
 */
const PAPERS = [
  ['company', Building2],
  ['owners', UsersRound],
  ['funds', Landmark],
] as const;

/**
 * A passed style comes last in the list and so wins over the default margins.
 */
function KybHeader({ style }: Pick<KybStatusProps, 'style'>) {
  return (
    <View style={[styles.header, style]}>
      <IconFramed color="iconSecondary" Icon={BriefcaseBusiness} size={32} />
      <Text.Heading variant="h3">{t('kyb.header.title')}</Text.Heading>
    </View>
  );
}

function KybStatusFrame({ children, ...props }: KybStatusProps & { children: ReactNode }) {
  // Gives the navigation header the theme's first background layer as its colour, and drops any
  // header background component. It is worked out on render, so it follows a change of theme.
  const headerStyle = { backgroundColor: useTheme().color.bgLayer1 };
  useNavigationOptions(useNavigation(), { headerBackground: null, headerStyle });
  return (
    <Screen {...props}>
      <Screen.Content withRefresh>
        <Screen.TopSection>
          <KybHeader />
          {children}
        </Screen.TopSection>
      </Screen.Content>
    </Screen>
  );
}

/** What the application asks for, and the way to it. */
function KybApplication({ onPress }: { onPress: () => unknown }) {
  // The button shows its own loading state through `autoLoading`, so `onPress` should return its
  // promise if the opening takes time.
  return (
    <View style={styles.application}>
      {PAPERS.map(([name, Drawing]) => (
        <View key={name} style={styles.paper}>
          <Icon Icon={Drawing} size={20} />
          <Text color="textHead" style={styles.paperText}>
            {t(`kyb.application.${name}`)}
          </Text>
        </View>
      ))}
      <ButtonSimple
        autoLoading
        onPress={onPress}
        size="l"
        style={styles.button}
        testID="KybApplication"
        text={t('kyb.application.button')}
      />
    </View>
  );
}

export function KybStatusStarted({
  onPress,
  ...props
}: KybStatusProps & { onPress: () => unknown }) {
  // `onPress` has been taken out of the props by now, which keeps it from being spread onto the
  // screen.
  return (
    <KybStatusFrame {...props}>
      <Text>{t('kyb.inited.title')}</Text>
      <KybApplication onPress={onPress} />
    </KybStatusFrame>
  );
}

/**
 * Has no application button: in this state there is nothing for the user to hand in.
 */
export function KybStatusPending(props: KybStatusProps) {
  return (
    <KybStatusFrame {...props}>
      <AlertSimple
        Alert={AlertAccent}
        text={t('kyb.submitted.description')}
        title={t('kyb.submitted.title')}
      />
    </KybStatusFrame>
  );
}

export function KybStatusApproved(props: KybStatusProps) {
  return (
    <KybStatusFrame {...props}>
      <AlertSimple
        Alert={AlertSuccess}
        text={t('kyb.approved.description')}
        title={t('kyb.approved.title')}
      />
    </KybStatusFrame>
  );
}

/**
 * Offers no way to apply again, unlike `KybStatusOther`, which keeps the application open.
 */
export function KybStatusRejected(props: KybStatusProps) {
  return (
    <KybStatusFrame {...props}>
      <AlertSimple
        Alert={AlertError}
        style={styles.rejected}
        text={t('kyb.rejected.description')}
        title={t('kyb.rejected.title')}
      />
    </KybStatusFrame>
  );
}

/** One that only a newer app knows. The application stays open: it may ask for something more. */
export function KybStatusOther({ onPress, ...props }: KybStatusProps & { onPress: () => unknown }) {
  const navigation = useNavigation();
  // Support comes first, inside the alert, and the application follows below it, so the user has a
  // way on even though the status can't be explained.
  return (
    <KybStatusFrame {...props}>
      <AlertSimple
        Alert={AlertAccent}
        text={t('kyb.other.description')}
        title={t('kyb.other.title')}
      >
        <ButtonSimple
          Button={AlertAccent.Button}
          onPress={() => navigation.navigate('Support')}
          testID="Support"
          text={t('kyc.tier.rejected.support')}
        />
      </AlertSimple>
      <KybApplication onPress={onPress} />
    </KybStatusFrame>
  );
}

/**
 * `paperText` has to shrink, as text in a row doesn't do so by default in React Native and a long
 * line would run past the edge instead of wrapping beside its icon.
 */
const styles = Styles.create({
  application: { gap: SPACE.m, marginTop: SPACE.l },
  button: { marginTop: SPACE.m },
  header: { gap: SPACE.l, marginBottom: SPACE.s, marginTop: SPACE.l },
  paper: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  paperText: { flexShrink: 1 },
  rejected: { marginTop: SPACE.s },
});
