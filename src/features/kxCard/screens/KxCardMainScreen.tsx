/*
 * Draws the card's main screen: balance, transfer buttons, cards, upgrade offer and assets.
 * KxCardGate decides whether `Main` is rendered at all, and `Main` passes the balances down as
 * props while other parts read their own queries. The upper parts appear at once, with a skeleton
 * for a balance that is still missing. The lower parts wait until the balances are there and the
 * queries that decide their position have settled, so that they don't jump.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Landmark from 'lucide-react-native/icons/landmark';
import Settings from 'lucide-react-native/icons/settings';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { View } from 'react-native';
import { Rect } from 'react-native-svg';
import { BalanceHideButton } from '#/features/balance/components/BalanceHideButton';
import {
  BalanceSettings,
  BalanceSettingsLocation,
} from '#/features/balance/components/BalanceSettings';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { browserOpen } from '#/platform/browserOpen';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BoneHeading,
  BoneText,
  ButtonIcon,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  Drawing,
  type DrawingProps,
  Icon,
  IconFramed,
  modalPresent,
  Pressable,
  RADIUS,
  Screen,
  ScreenParts,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AssetListComponent, AssetListSkeleton } from '../components/AssetListComponent';
import { CardsComponent } from '../components/CardsComponent';
import { KxCardGate, KxCardLoading } from '../components/KxCardGate';
import {
  type KxCardBalance,
  kxCardBalancesQuery,
  kxCardPlansQuery,
  kxCardsQuery,
  kxCardUserPlanQuery,
} from '../core/kxCardApi';
import { kxCardMainBalance, kxCardNextPlan, kxCardUpgradeTitle } from '../core/kxCardRules';

/**
 * The location argument tells the shared balance settings that they were opened from the card.
 * `void` marks the modal's promise as deliberately not awaited.
 */
function kxCardMainHandleSettings(): void {
  void modalPresent(BalanceSettings, BalanceSettingsLocation.Card);
}

function payVeltoOpenPayvelto(): void {
  // The server settings are read on each press, so the address follows the current environment
  // instead of the one at load time.
  browserOpen(`${envServer().storePage}?id=com.payvelto`);
}

function InfoButton() {
  const navigation = useNavigation();
  return (
    <View style={useStyles(sheet).row}>
      <ButtonIcon
        accessibilityLabel={t('kxcard.main.settings')}
        Button={ButtonPlainPrimary}
        Icon={Settings}
        onPress={kxCardMainHandleSettings}
        testID="Settings"
      />
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('KxCardTariffPlan')}
        testID="Info"
      />
    </View>
  );
}

/**
 * Uses the same `balance` style as the real block, whose minimum height of 56 keeps the content
 * below in place when the figures arrive.
 */
function BalanceSkeleton() {
  return (
    <Skeleton style={useStyles(sheet).balance}>
      <BoneText size="s" style={{ width: '50%' }} />
      <BoneHeading style={{ width: '80%' }} type="h3" />
    </Skeleton>
  );
}

function BalanceComponent({ balances }: { balances: KxCardBalance[] | undefined }) {
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  // Only a missing list shows the skeleton. An empty one is truthy and goes on, with `main`
  // undefined, which is why its fields are read with `?.` below.
  if (!balances) return <BalanceSkeleton />;
  // The balance marked as main, or the first one if none is marked. The heading shows this single
  // balance, not a sum over all currencies.
  const main = kxCardMainBalance(balances);
  return (
    <View style={styles.balance}>
      <View style={[styles.line, styles.balanceTitle]}>
        <Text variant="body-s">{t('kxcard.main.balance.title')}</Text>
        <BalanceHideButton testID="Balance" />
      </View>
      <Text adjustsFontSizeToFit numberOfLines={1} testID="KxCardBalance" variant="h2">
        {maybeHide(formatMoney(main?.total, main?.ticker, { prec: 2 }))}
      </Text>
    </View>
  );
}

/** `feature` is the exchange's: money that leaves the card is its deposit. */
function useTransferNavigation(
  feature: 'deposit' | 'withdraw',
  route: 'KxCardDeposit' | 'KxCardWithdraw',
) {
  const navigation = useNavigation();
  const isDisabled = featureIsDisabled(useAppFeatures()[feature]);
  // The button stays pressable when the feature is disabled: the press then opens a modal that
  // explains it in place of the transfer screen.
  const handlePress = () => {
    if (isDisabled) void modalPresent(KycDisabledModal, { feature });
    else navigation.navigate(route);
  };
  return { handlePress };
}

function TransferButtons() {
  const styles = useStyles(sheet);
  // Filling the card takes money out of the exchange, so the deposit screen depends on the
  // exchange's `withdraw` feature, and the other button on `deposit`. With the two swapped,
  // turning off withdrawals would block the wrong direction.
  const toCard = useTransferNavigation('withdraw', 'KxCardDeposit');
  const toExchange = useTransferNavigation('deposit', 'KxCardWithdraw');
  return (
    <View style={styles.buttons}>
      <ButtonSimple
        onPress={toCard.handlePress}
        size="l"
        style={styles.grow}
        testID="KxCardToCard"
        text={t('kxcard.main.toCard')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={toExchange.handlePress}
        size="l"
        style={styles.grow}
        testID="KxCardToExchange"
        text={t('kxcard.main.toExchange')}
      />
    </View>
  );
}

function UpgradeComponent() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const plans = useQuery(kxCardPlansQuery()).data;
  const own = useQuery(kxCardUserPlanQuery()).data;
  // Needs both answers; until then, or if either fails without data, `next` is undefined and no
  // offer is drawn. If the user's plan can't be told among those offered, `next` is still an
  // object, with an empty id and no name or count. The offer then appears with the general title
  // and without the line on cards and cashback.
  const next = plans && own && kxCardNextPlan(plans, own);
  if (!next) return null;
  return (
    <Pressable
      onPress={() => navigation.navigate('KxCardTariffPlansComparison')}
      style={[styles.row, styles.upgrade]}
      testID="KxCardUpgrade"
    >
      <IconFramed color="accentViolet" Icon={Sparkles} size={20} />
      <View style={styles.grow}>
        <Text color="textHead" font="InterMedium">
          {kxCardUpgradeTitle(next)}
        </Text>
        {next.cardCount != null && next.cashbackPercent != null && (
          <Text variant="body-s">
            {t('kxcard.main.upgrade', {
              cards: next.cardCount,
              percent: formatNumber(next.cashbackPercent),
            })}
          </Text>
        )}
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
    </Pressable>
  );
}

/**
 * Two overlapping cards: the first spans x from 1 to 33, the second from 17 to 49. The order
 * matters, as later shapes cover earlier ones, so the second card hides part of the first and the
 * small chip lies on top. Height and width come after the spread, so a size passed in props has no
 * effect, while a passed viewBox would replace the one here.
 */
function SvgCoBrand(props: DrawingProps) {
  return (
    <Drawing viewBox="0 0 50 26" {...props} height={26} width={50}>
      <Rect fill={props.accentColor} height={20} rx={4} width={32} x={1} y={1} />
      <Rect
        fill={props.mainColor}
        height={20}
        rx={4}
        stroke={props.accentColor}
        width={32}
        x={17}
        y={5}
      />
      <Rect fill={props.accentColor} height={5} rx={1} width={7} x={21} y={10} />
    </Drawing>
  );
}

function CoBrandComponent() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Icon color="bgLayer1" color2="iconSecondary" Icon={SvgCoBrand} />
      <Text style={styles.grow} variant="body-s">
        {t('kxcard.main.cobrand.title')}
      </Text>
    </View>
  );
}

function PayVeltoComponent() {
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      IconLeft={Landmark}
      onPress={payVeltoOpenPayvelto}
      testID="Payvelto"
      text={t('kxcard.main.payvelto')}
    />
  );
}

/** How many cards there are, and whether there is an upgrade, decides where all below them stands. */
function useIsPlaceAwaited(): boolean {
  // Each hook is called on its own line before the results are combined, so all three run on every
  // render. UpgradeComponent reads two of the same queries, so the plans and the user's plan have
  // settled by the time it is mounted.
  const cards = useQuery(kxCardsQuery());
  const plans = useQuery(kxCardPlansQuery());
  const own = useQuery(kxCardUserPlanQuery());
  return [cards, plans, own].some(queryIsAwaited);
}

/**
 * Kept outside the component so that every render of `Main` hands over the same object and the
 * same `headerRight` function. Created inside, they would be new each time.
 */
const HEADER = { headerRight: () => <InfoButton /> };

function Main() {
  const styles = useStyles(sheet);
  const balances = useQuery(kxCardBalancesQuery());
  const isPlaceAwaited = useIsPlaceAwaited();
  useNavigationOptions(useNavigation(), HEADER);
  // Only a failure with nothing to show replaces the screen. If a refresh fails while older
  // balances are there, those stay visible; while the first load is running, `isError` is false
  // and the skeletons below are used.
  if (!balances.data && balances.isError) return <KxCardLoading queries={[balances]} />;
  return (
    <Screen testID="KxCardMain">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <BalanceComponent balances={balances.data} />
        <TransferButtons />
        <CardsComponent />
        {balances.data && !isPlaceAwaited ? (
          <ScreenParts>
            <UpgradeComponent />
            <AssetListComponent balances={balances.data} style={styles.assets} />
            <CoBrandComponent />
            <PayVeltoComponent />
          </ScreenParts>
        ) : (
          <AssetListSkeleton style={styles.assets} />
        )}
      </Screen.Content>
    </Screen>
  );
}

/**
 * `Main` is only an element here and its hooks run once the gate renders its children, so users
 * without a card never start the balance query from this screen.
 */
export function KxCardMainScreen() {
  return (
    <KxCardGate>
      <Main />
    </KxCardGate>
  );
}

/**
 * Shared by the parts above. `assets` is used for both the asset list and its skeleton, so the
 * frame stays the same when one replaces the other, and `grow` lets the two transfer buttons split
 * their row equally.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: SPACE.l },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  grow: { flex: 1 },
  balance: { justifyContent: 'space-between', minHeight: 56 },
  balanceTitle: { minHeight: 24 },
  buttons: { flexDirection: 'row', gap: SPACE.s },
  assets: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.s,
  },
  upgrade: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l, padding: SPACE.m },
}));
