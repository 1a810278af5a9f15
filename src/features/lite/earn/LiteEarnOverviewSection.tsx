/*
 * The top section of the lite earn screen, in a short form for users without plans and a full one
 * for the others. Both share one header, which opens the landing modal and offers the earn
 * history. The full form adds a drawing, the totals, the pending interest, the alert about rate
 * changes and a button for each available kind of plan. The totals and the pending amount come
 * from separate hooks, so a failed summary does not take the pending row away.
 */
import Info from 'lucide-react-native/icons/info';
import { View } from 'react-native';
import Svg, { Ellipse, Path } from 'react-native-svg';
import { useCryptoCardBalanceHidden } from '#/features/cryptoCard/core/useCryptoCardAmounts';
import { EarnRateChangeAlert } from '#/features/earn/components/notices/earnNotices';
import { earnFilterTabsAvailable } from '#/features/earn/core/earnPlanKinds';
import {
  LiteCaptureEarnOverviewSource,
  LiteCaptureHistoryButtonSource,
  liteCaptureEarnOverviewClick,
} from '#/shared/appMode/liteCapture';
import { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  Icon,
  modalLazy,
  modalPresent,
  SPACE,
  Styles,
  useTheme,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteButtonSecondary, LiteOverviewHeader } from '../components/liteSectionHeaders';
import { LiteEarnFigures } from './LiteEarnFigures';
import { useLiteEarnPending } from './useLiteEarnSummary';

/**
 * The modals are imported dynamically, which keeps their modules out of the static imports of this
 * section. The then picks the named export, as there is no default one.
 */
const LiteEarnLandingModal = modalLazy(() =>
  import('./LiteEarnLandingModal').then((m) => m.LiteEarnLandingModal),
);
const LiteEarnPendingAmountModal = modalLazy(() =>
  import('./LiteEarnPendingAmountModal').then((m) => m.LiteEarnPendingAmountModal),
);

/**
 * Here x is the centre of a stack. The stacks are 36 wide and 42 apart, which leaves a gap of 6
 * between them.
 */
const STACKS = [
  { coins: 2, x: 62 },
  { coins: 4, x: 104 },
  { coins: 6, x: 146 },
];

/** Stacks of coins that grow, half out of the card. */
function Drawing() {
  const color = useTheme().color.bgLayer2;
  return (
    <Svg aria-hidden height={160} style={styles.drawing} viewBox="0 0 200 160" width={200}>
      {STACKS.flatMap(({ coins, x }) =>
        Array.from({ length: coins }, (_, index) => {
          // The coins are built upwards from the bottom: in the stack of six, index 0 lies at y
          // 128 and index 5 at 48. The sides of a coin end at y + 10 and its lower arc sags to y +
          // 16, where the coin below begins, so two coins touch in the middle and part towards the
          // edges. The ellipse added after the coins rounds off the flat top of the highest one.
          const y = 128 - index * 16;
          return (
            <Path d={`M${x - 18} ${y}v10a18 6 0 0 0 36 0v-10`} fill={color} key={`${x}/${y}`} />
          );
        }).concat(
          <Ellipse cx={x} cy={128 - (coins - 1) * 16} fill={color} key={x} rx={18} ry={6} />,
        ),
      )}
    </Svg>
  );
}

/**
 * The amount is formatted in CURRENCY_STABLE, whereas the totals above it use the currency that
 * comes with the summary. A press on the row opens the modal that explains the amount.
 */
function PendingRow() {
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { formatAsEquivalent } = useFormatEquivalent();
  const pending = useLiteEarnPending();
  const money = { currency: CURRENCY_STABLE, currencyIsShown: true };
  return (
    <VTable>
      <VTable.RowButton
        onPress={() => modalPresent(LiteEarnPendingAmountModal)}
        testID="LiteEarnPending"
      >
        <View style={styles.label}>
          <VTable.Label variant="body-s">{t('liteEarn.overview.pending')}</VTable.Label>
          <Icon color="iconSecondary" Icon={Info} size={16} />
        </View>
        <VTable.Value font="InterNumbers">
          {maybeHide(formatAsEquivalent(pending, money))}
        </VTable.Value>
      </VTable.RowButton>
    </VTable>
  );
}

function Header() {
  return (
    <LiteOverviewHeader
      historyCategory={LiteHistoryCategory.Earn}
      historySource={LiteCaptureHistoryButtonSource.Earn}
      onPress={() => {
        // The click is recorded before the modal opens, so it counts whether the user then goes on
        // to the plans or closes the modal.
        liteCaptureEarnOverviewClick(LiteCaptureEarnOverviewSource.Summary);
        // The result is dropped on purpose: the landing modal navigates by itself.
        void modalPresent(LiteEarnLandingModal);
      }}
      testID="LiteEarnLearnMore"
      text={t('liteEarn.overview.learnMore')}
      title={t('lite.tab.earn')}
    />
  );
}

/** For a user without plans there is nothing to add up. */
export function LiteEarnIntroSection() {
  // Neither the totals nor the pending row are mounted here, so this form does not run their
  // hooks.
  return (
    <LiteSection>
      <Header />
    </LiteSection>
  );
}

/** What the user has placed and earned, and the way to their plans. */
export function LiteEarnOverviewSection() {
  // Each button hands its kind to the plans screen as a route parameter: the one for flex opens
  // LiteEarnPlans with subType 'flex'.
  const navigation = useNavigation();
  return (
    <LiteSection style={styles.section} testID="LiteEarnOverview">
      <Drawing />
      <Header />
      <View>
        <LiteEarnFigures />
        <PendingRow />
      </View>
      <EarnRateChangeAlert />
      <View style={styles.actions}>
        {earnFilterTabsAvailable().map((subType) => (
          <ButtonSimple
            Button={LiteButtonSecondary}
            key={subType}
            onPress={() => navigation.navigate('LiteEarnPlans', { subType })}
            size="m"
            style={styles.action}
            testID={`LiteEarnPlansOpen/${subType}`}
            text={t(`liteEarn.overview.plans.${subType}`)}
          />
        ))}
      </View>
    </LiteSection>
  );
}

/**
 * The drawing is positioned absolutely, so it takes no room in the column and the header starts at
 * the top. The buttons grow from a basis of 0, which shares the row evenly instead of by the
 * length of their labels.
 */
const styles = Styles.create({
  section: { gap: SPACE.l },
  drawing: { opacity: 0.5, position: 'absolute', right: 0, top: 0 },
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  action: { flexBasis: 0, flexGrow: 1, minWidth: 'auto' },
});
