/*
 * Shows a user's Vessim below an indigo header: a top section that leads on to the statistics and
 * the leaderboard, then its addresses and tabs. VessimGate hands the record and the user to a
 * render callback, and a user without a Vessim is redirected to VessimCreate, so the content can
 * take the record for granted. The settings query runs beside this and only adds a notice and an
 * address limit, so the sections don't wait for it.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import Hourglass from 'lucide-react-native/icons/hourglass';
import Trophy from 'lucide-react-native/icons/trophy';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import {
  AlertSimple,
  BaseScrollView,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSecondaryWhiteA40,
  ButtonSimple,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  SystemBars,
  Text,
  ThemeProvider,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { VessimAddresses, VessimTabsComponent } from '../components/dashboardSections';
import { VessimGate, VessimRedirect } from '../components/VessimGate';
import { useVessimChanges } from '../components/vessimActions';
import { vessimSettingsQuery } from '../core/vessimApi';
import type { Vessim } from '../core/vessimRecords';
import { vessimNetworkLink } from '../core/vessimSites';

/**
 * The button sits on the indigo header, so the dark theme is set around it alone and the rest of
 * the screen keeps the surrounding one.
 */
function VessimDashboardToolbarActions() {
  return (
    <ThemeProvider value="dark">
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => browserOpen(vessimNetworkLink())}
        testID="Vessim/info"
      />
    </ThemeProvider>
  );
}

function VessimTopSection({ vessimId }: Pick<Vessim, 'vessimId'>) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  // `as const` keeps `size` the literal 'm' instead of widening it to a string, so the spread
  // still fits a prop that accepts only certain sizes.
  const look = { Button: ButtonSecondaryWhiteA40, size: 'm', style: styles.way } as const;
  return (
    <View style={styles.top}>
      <Text.Heading color="accentWhite" variant="h1">
        {t('vessim.statistics.header.title', { vessimId })}
      </Text.Heading>
      <Text color="accentWhite">{t('vessim.dashboard.text')}</Text>
      <View style={styles.ways}>
        <ButtonSimple
          {...look}
          IconLeft={ChartPie}
          onPress={() => navigation.navigate('VessimStatistics')}
          testID="VessimStatisticsOpen"
          text={t('vessim.statistics.title')}
        />
        <ButtonSimple
          {...look}
          IconLeft={Trophy}
          onPress={() => navigation.navigate('VessimLeaderboard')}
          testID="VessimLeaderboardOpen"
          text={t('vessim.leaderboard.title')}
        />
      </View>
    </View>
  );
}

function VessimDashboardContent({ user, vessim }: { user: ApiUser; vessim: Vessim }) {
  const styles = useStyles(sheet);
  const settings = useQuery(vessimSettingsQuery()).data;
  // The changes are made once here and spread into both sections, so the two work with the same
  // object.
  const section = { changes: useVessimChanges(user), vessim };
  // The comparison with `false` is strict so that the notice stays away while the settings are
  // undefined, as they are until they load. `maxAddressCount` is handed on as undefined for that
  // time.
  return (
    <Screen style={styles.screen} testID="VessimDashboard">
      <BaseScrollView contentContainerStyle={styles.content} style={styles.scroll} withRefresh>
        <VessimTopSection vessimId={vessim.vessimId} />
        <View style={styles.body}>
          {settings?.isVessimActionsAvailable === false && (
            <AlertSimple
              Icon={Hourglass}
              testID="VessimUnavailable"
              text={t('vessim.unavailable.modal.wait.description')}
              title={t('vessim.unavailable.modal.wait.title')}
            />
          )}
          <VessimAddresses {...section} maxAddressCount={settings?.maxAddressCount} />
          <VessimTabsComponent {...section} />
        </View>
      </BaseScrollView>
    </Screen>
  );
}

/**
 * The bars and the header lie outside the gate, so they're drawn whatever the gate renders.
 */
export function VessimDashboardScreen() {
  return (
    <>
      <SystemBars barStyle="light-content" />
      <NavigationHeader
        background="accentIndigo"
        color="accentWhite"
        right={<VessimDashboardToolbarActions />}
      />
      <VessimGate>
        {(vessim, user) =>
          vessim ? (
            <VessimDashboardContent user={user} vessim={vessim} />
          ) : (
            <VessimRedirect to="VessimCreate" />
          )
        }
      </VessimGate>
    </>
  );
}

/**
 * `body` is pulled up by RADIUS.xl so that indigo shows behind its rounded corners. `top` adds the
 * same RADIUS.xl to its bottom padding, which leaves SPACE.xl free under the buttons, so change
 * the two together. The negative margins of `scroll` take the colours out over the side insets,
 * and `top` and `body` each put those insets back as padding for their content.
 */
const sheet = Styles.create(({ insets, theme: { color } }) => ({
  screen: { paddingTop: 0 },
  scroll: { flex: 1, marginLeft: -insets.left, marginRight: -insets.right },
  content: { flexGrow: 1 },
  top: {
    backgroundColor: color.accentIndigo,
    gap: SPACE.xs,
    paddingBottom: SPACE.xl + RADIUS.xl,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.s,
  },
  ways: { flexDirection: 'row', gap: SPACE.s, marginTop: SPACE.l },
  way: { flex: 1 },
  body: {
    backgroundColor: color.bg,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    gap: SPACE.l,
    marginTop: -RADIUS.xl,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingVertical: SPACE.xl,
  },
}));
