/*
 * Puts the new loan and the running ones on two tabs, behind three gates: login, the feature's
 * status and the user's consent to the terms. Which tab is open is kept in the route's params and
 * not in local state, so other screens can choose it when they navigate here. The consent comes
 * from the general store, and giving it swaps the terms for the tabs without any navigation.
 */
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { LiteScreenHidden } from '#/shared/appMode/LiteScreenHidden';
import {
  BaseTab,
  ButtonInfo,
  ButtonPlainPrimary,
  ModalInfo,
  type ModalProps,
  modalPresent,
  ScreenStateNotAuthorized,
  SPACE,
  StyleScopeProvider,
  TabNavigation,
  TabPager,
  TabSimple,
  Text,
  useInsets,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { generalStore, generalStoreActions } from '#/shared/other/store/generalStore';
import { BorrowActiveTab } from '../components/BorrowActiveTab';
import { BorrowHeaderButtons, BorrowHistoryButton } from '../components/BorrowHeaderButtons';
import { LocalTermsState } from '../components/LocalTermsText';
import { BorrowNewTab } from '../components/new/BorrowNewTab';
import { BorrowTab } from '../core/borrowEnums';

/**
 * Each entry is part of two translation keys, `title` and `text`, so a new point needs both. The
 * modal shows them in this order.
 */
const POINTS = ['collateral', 'fee', 'repay', 'liquidation'];

function BorrowInfoModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      contentContainerStyle={{ gap: SPACE.l }}
      onClose={onReject}
      testID="BorrowInfoModal"
      title={t('borrow.info.title')}
    >
      {POINTS.map((point) => (
        <View key={point} style={{ gap: SPACE.xs }}>
          <Text variant="h5">{t(`borrow.info.${point}.title`)}</Text>
          <Text>{t(`borrow.info.${point}.text`)}</Text>
        </View>
      ))}
    </ModalInfo>
  );
}

function renderBorrowHeaderButtons() {
  return (
    <BorrowHeaderButtons>
      <BorrowHistoryButton subTab="borrow" testID="BorrowHeaderHistory" />
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => modalPresent(BorrowInfoModal, undefined)}
        testID="BorrowInfoButton"
      />
    </BorrowHeaderButtons>
  );
}

/**
 * Kept outside the component so that each render passes the same object, and the header doesn't
 * get new options each time.
 */
const HEADER = { headerRight: renderBorrowHeaderButtons };

/**
 * Agreeing just sets the flag in the store. BorrowScreen subscribes to that flag, so it renders
 * again and shows the pager.
 */
function BorrowStateTerms() {
  return (
    <LocalTermsState
      agreeText={t('borrow.state.terms.agree')}
      onAgree={() => generalStoreActions().setIsTermsBorrowShown(true)}
      testID="BorrowStateTerms"
      title={t('borrow.state.terms.title')}
    />
  );
}

function BorrowPager({ tab, ticker }: { tab?: string; ticker?: string }) {
  const navigation = useNavigation();
  const insets = useInsets();
  // Shared by the tab bar and the pager, so a press and a swipe both go through the route's params
  // and the two can't disagree. Any `tab` other than Active, a missing or mistyped one included,
  // opens New.
  const selection = {
    onValueChange: (next: BorrowTab) => navigation.setParams({ tab: next }),
    selectedValue: tab === BorrowTab.Active ? tab : BorrowTab.New,
  } as const;
  return (
    <View style={{ flex: 1 }} testID="Borrow">
      <TabNavigation.Container
        {...selection}
        style={{ marginLeft: insets.left, marginRight: insets.right }}
      >
        <TabSimple Tab={TabNavigation} title={t('borrow.tab.new')} value={BorrowTab.New} />
        <TabSimple Tab={TabNavigation} title={t('borrow.tab.active')} value={BorrowTab.Active} />
      </TabNavigation.Container>
      {/* Each page is a screen of its own, which begins under the tabs. */}
      <StyleScopeProvider insets={{ ...insets, top: SPACE.l }}>
        <TabPager {...selection} testID="Borrow/Tabs">
          <BaseTab tab={BorrowTab.New}>
            <BorrowNewTab ticker={ticker} />
          </BaseTab>
          <BaseTab tab={BorrowTab.Active}>
            <BorrowActiveTab />
          </BaseTab>
        </TabPager>
      </StyleScopeProvider>
    </View>
  );
}

/** A new loan, and the running ones. */
export function BorrowScreen() {
  const { params } = useRoute<'Borrow'>();
  const isLoggedIn = useIsLoggedIn();
  const { borrow } = useAppFeatures();
  const hasAgreed = useStore(generalStore, ({ isTermsBorrowShown }) => isTermsBorrowShown);
  // Runs ahead of the gates below, so the header buttons are set in each state of the screen, and
  // the hook order stays the same.
  useNavigationOptions(useNavigation(), HEADER);

  // The order matters: a logged-out user sees the login state whatever the feature's status is,
  // and the terms are offered just to someone who can use the feature.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (featureIsHidden(borrow)) return <LiteScreenHidden />;
  return hasAgreed ? <BorrowPager {...params} /> : <BorrowStateTerms />;
}
