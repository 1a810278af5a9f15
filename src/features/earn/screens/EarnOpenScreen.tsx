/*
 * Shows the plans in one currency, with a tab for each kind. The outer screen settles the feature
 * switch, the requested kind and the pending terms before it mounts the content, which loads the
 * plans. The content waits for the query of each available kind, drops the kinds that turn out to
 * be absent, and gives the rest to the tabs and the pager. Both work from one `selection`, and the
 * chosen kind is kept in the route's `type` param.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  BaseTab,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  besideOrBelow,
  Modal,
  type ModalProps,
  modalPresent,
  Screen,
  ScreenStateAbsent,
  ScreenStateLoading,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
  SPACE,
  StyleScopeProvider,
  Styles,
  TabNavigation,
  TabPager,
  Text,
  useInsets,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { EarnStateTerms, useEarnTermsArePending } from '../components/notices/earnNotices';
import { EarnFixedContent } from '../components/open/EarnFixedContent';
import { EarnFlexContent } from '../components/open/EarnFlexContent';
import { earnFlexIsTopUp } from '../components/open/openModals';
import { earnFixedPlanQuery } from '../core/api/earnFixedPlans';
import { earnFlexPlanQuery } from '../core/api/earnFlexPlans';
import { EarnFilterTabs } from '../core/EarnFilterTabs';
import { earnFilterTabIsAvailable, earnFilterTabsAvailable } from '../core/earnPlanKinds';
import { earnArticleLink } from '../utils/links/earnArticleLink';

/**
 * Explains only the kinds that are available now. Closing and the first button both resolve the
 * modal without a value, while the article button opens the browser and leaves the modal
 * unresolved.
 */
function EarnInfoModal({ onResolve }: ModalProps) {
  const { language } = useTranslation();
  return (
    <Modal onClose={() => onResolve()} testID="EarnInfoModal">
      <Modal.Content contentContainerStyle={styles.info}>
        <Modal.Title>{t('earn.info.title')}</Modal.Title>
        {earnFilterTabsAvailable().map((kind) => (
          <View key={kind}>
            <Text variant="h4">{t(`earn.v2.plans.${kind}`)}</Text>
            <Text>{t(`earn.info.${kind}`)}</Text>
          </View>
        ))}
        <Text>{t('earn.info.apr')}</Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple onPress={() => onResolve()} text={t('global.action.understood')} />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => browserOpen(earnArticleLink(language))}
          text={t('earn.info.more')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Stands outside the components so that `headerRight` gets the same function on each render.
 */
function infoButtonRender() {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => void modalPresent(EarnInfoModal)}
      testID="Lending/open/info"
    />
  );
}

/**
 * A count of zero and a missing count both draw no counter. The ternary matters: with `&&` a zero
 * would itself be rendered, and React Native doesn't accept bare numbers outside a text.
 */
function PlanTabs({ count, type }: { count?: number; type: EarnFilterTabs }) {
  return (
    <TabNavigation value={type}>
      <TabNavigation.Title>{t(`earn.v2.plans.${type}`)}</TabNavigation.Title>
      {count ? <TabNavigation.Counter count={count} /> : null}
    </TabNavigation>
  );
}

/**
 * Serves two cases: the route asks for a kind that isn't available, or no available kind has plans
 * in this currency.
 */
function NoSuchPlan() {
  return (
    <ScreenStateNotFound
      text={t('earn.v2.openScreen.notFound.description')}
      title={t('earn.v2.openScreen.notFound.title')}
    />
  );
}

/** The exchange says "not found" of a currency without such plans. That holds while it is asked again. */
function useIsNotFound(error: unknown): boolean {
  const [isNotFound, setIsNotFound] = useState(false);
  // Setting state during render makes React run the component again at once, and the check of
  // `isNotFound` keeps that from looping. Once set, the answer stays for as long as the component
  // is mounted, even if a new request clears the error.
  if (!isNotFound && apiErrorIsNotFound(error)) setIsNotFound(true);
  return isNotFound;
}

function EarnOpenScreenContent() {
  const navigation = useNavigation();
  const insets = useInsets();
  const { line, name: beside, value: below } = besideOrBelow();
  const { name, params } = useRoute<'EarnOpen'>();
  const { ticker } = params;
  const { Fixed, Flex } = EarnFilterTabs;
  // A kind that isn't available isn't asked for. It is missing from `offered` too, so the loading
  // state below doesn't wait for it.
  const fixed = useQuery(earnFixedPlanQuery({ ticker }), {
    enabled: earnFilterTabIsAvailable(Fixed),
  });
  const flex = useQuery(earnFlexPlanQuery({ ticker }), { enabled: earnFilterTabIsAvailable(Flex) });
  // The keys here, in `isAbsent` and in `runningCounts` have to equal the values of
  // `EarnFilterTabs`, as all three are looked up by kind.
  const queries = { fixed, flex };
  // Fixed plans are absent after a "not found" or when the list is empty, flexible ones only after
  // a "not found". The hook has to stay on the left of `||`: on the right it would be skipped for
  // an empty list, and the order of hooks would change.
  const isAbsent = {
    fixed: useIsNotFound(fixed.error) || fixed.data?.length === 0,
    flex: useIsNotFound(flex.error),
  };

  const offered = earnFilterTabsAvailable();
  // One unfetched kind holds back the whole screen, so a tab doesn't appear and then vanish when
  // its answer comes.
  if (offered.some((kind) => !queries[kind].isFetched)) return <ScreenStateLoading />;
  const kinds = offered.filter((kind) => !isAbsent[kind]);
  // The requested kind wins if it is still there. With `type` set to flex and only fixed plans
  // found, fixed is selected. With no kinds at all the value is undefined, which leads to the "not
  // found" state.
  const selectedValue = kinds.find((kind) => kind === params.type) ?? kinds[0];
  if (!selectedValue) return <NoSuchPlan />;

  const selection = {
    onValueChange: (type: EarnFilterTabs) => navigation.setParams({ type }),
    selectedValue,
  };
  // Data is looked at before errors, so plans already loaded stay visible when a later request
  // fails. Only a kind without data gets the failure page, which can ask again.
  const pageRender = (kind: EarnFilterTabs) => {
    if (kind === Fixed && fixed.data) return <EarnFixedContent plans={fixed.data} />;
    if (kind === Flex && flex.data) return <EarnFlexContent plan={flex.data} />;
    const { isError, refetch } = queries[kind];
    return (
      <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('lending.screen.failed')} />
    );
  };
  // For fixed plans this counts the entries that can't be invested in: three plans, one of them
  // with `canInvest` false, give 1. The flexible plan adds 1 or nothing, as `earnFlexIsTopUp`
  // judges its amount.
  const runningCounts = {
    fixed: fixed.data?.filter(({ canInvest }) => !canInvest).length,
    flex: earnFlexIsTopUp(flex.data?.amount) ? 1 : 0,
  };

  return (
    <Screen style={styles.screen} testID={name}>
      <View style={[styles.header, line, { paddingLeft: insets.left, paddingRight: insets.right }]}>
        <View style={[styles.fill, beside]}>
          <TabNavigation.Container {...selection} testID="Lending/open/tabs">
            {kinds.map((kind) => (
              <PlanTabs count={runningCounts[kind]} key={kind} type={kind} />
            ))}
          </TabNavigation.Container>
        </View>
        <View style={[styles.currency, below]}>
          <TickerIcon size={24} ticker={ticker} />
          <Text variant="h4">{ticker}</Text>
        </View>
      </View>
      {/* Each page is a screen of its own, which begins under the tabs. */}
      <StyleScopeProvider
        insets={{ ...insets, safeArea: { ...insets.safeArea, top: 0 }, top: SPACE.l }}
      >
        <TabPager {...selection}>
          {kinds.map((kind) => (
            <BaseTab key={kind} tab={kind}>
              {pageRender(kind)}
            </BaseTab>
          ))}
        </TabPager>
      </StyleScopeProvider>
    </Screen>
  );
}

/** Opens a plan in one currency. A guest may look at the plans. */
export function EarnOpenScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'EarnOpen'>();
  const isDisabled = featureIsDisabled(useAppFeatures().earn);
  // A route without a `type` is fine, as the content then picks the first kind. Only a kind that
  // was named and isn't available counts as missing.
  const isKindMissing = params.type !== undefined && !earnFilterTabIsAvailable(params.type);
  const areTermsPending = useEarnTermsArePending();
  // Has to match the three returns below, so that the info button shows only above the content.
  const hasContent = !isDisabled && !isKindMissing && !areTermsPending;
  useNavigationOptions(navigation, { headerRight: hasContent ? infoButtonRender : undefined });

  if (isDisabled) return <ScreenStateNotAvailable feature="earn" />;
  if (isKindMissing) return <NoSuchPlan />;
  if (areTermsPending) return <EarnStateTerms testID={name} />;
  // The key mounts the content anew when the ticker changes. Without it, a "not found" remembered
  // for one currency would carry over to the next.
  return <EarnOpenScreenContent key={params.ticker} />;
}

/**
 * The screen's own padding is zero because the header adds the side insets itself and each page
 * gets its insets from the scope provider.
 */
const styles = Styles.create({
  info: { gap: SPACE.m, paddingBottom: SPACE.l },
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0, paddingTop: 0 },
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  currency: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  fill: { flex: 1 },
});
