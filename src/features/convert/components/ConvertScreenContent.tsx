/*
 * Hosts the buy and the convert page under one row of tabs. The route parameters, the last tab in
 * the store and the buy feature together decide the selected tab; a tab change is written back to
 * the route, which then selects the page. The convert page owns its form, while the capture made
 * from the route is shared with the header. The caller supplies the `Screen` component, which
 * frames the whole as well as the pages inside it.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { BuyCryptoLandingModal } from '#/features/buyCrypto/components/BuyCryptoLandingModal';
import { buyCryptoStore, buyCryptoStoreActions } from '#/features/buyCrypto/core/buyCryptoStore';
import { RfqQuoteBanner } from '#/features/rfq/components/RfqQuoteBanner';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import {
  BaseTab,
  modalPresent,
  removeInsets,
  type ScreenMember,
  ScreenName,
  SPACE,
  StyleScopeProvider,
  Styles,
  TabNavigation,
  TabPager,
  TabSimple,
  TOUCH_AREA_MIN,
  useInsets,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { convertPreferredPairQuery } from '../core/api/conversions';
import type { ConvertRouteParams } from '../core/ConvertRouteParams';
import { ConvertFormContext, useConvertFormProvider } from '../core/convertForm';
import { type ConvertCapture, convertCaptureMake } from '../utils/analytics/convertCapture';
import { useConvertDelistWarning, useConvertPairRules } from '../utils/useConvertPairRules';
import {
  BuyCryptoHeaderActions,
  ConvertAutoInvestButton,
  ConvertHeaderActions,
} from './convertHeaderActions';
import { ConvertFormBody, ConvertSubmitButton } from './form/ConvertFormBody';
import { ConvertFormPromo } from './form/ConvertFormPromo';

const { Buy, Convert } = ConvertType;

/**
 * The dynamic import keeps the buy page's code from loading along with this module. The module's
 * named export is picked out in `then`, so the promise yields the component itself.
 */
const BuyCryptoScreen = lazyPart(() =>
  import('#/features/buyCrypto/components/BuyCryptoScreen').then((m) => m.BuyCryptoScreen),
);

type Framed = { Screen: ScreenMember };

/**
 * The form lives here and not in the parent, so the header and the buy page can't read it. It
 * starts without arguments, unlike the sheet's form, which is seeded from its payload. Both hooks
 * take the form object and must run on each render, before anything is returned.
 */
function ConvertScreen({ capture, Screen }: Framed & { capture: ConvertCapture }) {
  const form = useConvertFormProvider();
  useConvertPairRules(form);
  useConvertDelistWarning(form);
  return (
    <ConvertFormContext value={form}>
      <Screen testID="Convert/Form">
        <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
          <ConvertFormBody capture={capture} />
          <ConvertFormPromo />
          <ConvertAutoInvestButton />
        </Screen.Content>
        <Screen.ButtonContainer>
          <ConvertSubmitButton capture={capture} />
        </Screen.ButtonContainer>
      </Screen>
    </ConvertFormContext>
  );
}

/** The route's `type` names the tab; without one, the tab stays where it was last. */
function useSelectedTab(params: ConvertRouteParams, hasBuy: boolean): ConvertType {
  const lastTab = useStore(buyCryptoStore, (state) => state.lastTab);
  // An explicit `type` wins. A route that names a currency but no type means converting, so `{
  // from: 'BTC' }` opens Convert even when Buy was the last tab. Only a route with neither falls
  // back to the store.
  const asked = params.type ?? (params.from || params.to ? Convert : lastTab);
  // Buy needs its feature to be visible. When it isn't, a request for Buy ends as Convert, and the
  // effect below then stores Convert as the last tab too.
  const selected = hasBuy && asked === Buy ? Buy : Convert;

  // Runs on mount and whenever the selected tab changes, not when other route parameters do.
  useEffect(() => {
    const { setLastTab, setWasLandingModalShown } = buyCryptoStoreActions();
    setLastTab(selected);
    // The flag is read straight from the store rather than subscribed to, so setting it below
    // doesn't make this effect run again.
    if (selected === Buy && !buyCryptoStore.getState().wasLandingModalShown) {
      // The page loads beneath it meanwhile.
      void modalPresent(BuyCryptoLandingModal, undefined, {
        disableFreeze: true,
        disableLazy: true,
      });
      // Set at once, without waiting for the modal to close. Otherwise, leaving the tab and coming
      // back while it is open would present it a second time.
      setWasLandingModalShown(true);
    }
    // Marks the preferred pair as stale on either tab. The result isn't awaited, as nothing here
    // depends on it.
    void queryInvalidate(convertPreferredPairQuery());
  }, [selected]);
  return selected;
}

function ConvertPages({ Screen }: Framed) {
  const styles = useStyles(sheet);
  const insets = useInsets();
  const navigation = useNavigation();
  // The route may be opened without parameters; the empty default lets the reads below work in
  // that case.
  const { params = {} } = useRoute<'Convert'>();
  const hasBuy = featureIsVisible(useAppFeatures().cryptoBuy);
  const selected = useSelectedTab(params, hasBuy);
  const capture = convertCaptureMake(params.flow, params.source);
  // One selection drives both the tab bar and the pager, so they can't disagree. There is no local
  // state: a change sets the route's `type`, the hook above reads it on the next render, and the
  // new value comes back as `selectedValue`.
  const selection = {
    onValueChange: (type: ConvertType) => navigation.setParams({ type }),
    selectedValue: selected,
  };

  return (
    <>
      <ScreenName>{t(selected === Buy ? 'buyCrypto.tab.buy' : 'buyCrypto.tab.convert')}</ScreenName>
      <View style={styles.header}>
        <View style={styles.tabs}>
          <TabNavigation.Container {...selection} size="xl" testID="Convert/Tabs">
            {hasBuy && <TabSimple Tab={TabNavigation} title={t('buyCrypto.tab.buy')} value={Buy} />}
            <TabSimple Tab={TabNavigation} title={t('buyCrypto.tab.convert')} value={Convert} />
          </TabNavigation.Container>
        </View>
        {selected === Buy ? <BuyCryptoHeaderActions /> : <ConvertHeaderActions capture={capture} />}
      </View>
      <RfqQuoteBanner style={styles.banner} />
      {/* Each page is a screen of its own, which begins under the tabs. */}
      <StyleScopeProvider
        insets={{ ...insets, safeArea: { ...insets.safeArea, top: 0 }, top: SPACE.l }}
      >
        <TabPager {...selection}>
          {hasBuy && (
            <BaseTab tab={Buy}>
              <BuyCryptoScreen Screen={Screen} />
            </BaseTab>
          )}
          <BaseTab tab={Convert}>
            <ConvertScreen capture={capture} Screen={Screen} />
          </BaseTab>
        </TabPager>
      </StyleScopeProvider>
    </>
  );
}

/** Buying crypto and converting, side by side. */
export function ConvertScreenContent({ Screen }: Framed) {
  const styles = useStyles(sheet);
  return (
    <Screen testID="Convert">
      <View style={styles.screen}>
        <ConvertPages Screen={Screen} />
      </View>
    </Screen>
  );
}

/**
 * The header and the banner add the side insets themselves, the header as padding and the banner
 * as margin, so both line up with each other. The header's minimum height keeps the row from
 * shrinking below a comfortable touch size.
 */
const sheet = Styles.create(({ insets }) => ({
  screen: { ...removeInsets({ insets }, {}, { noBottom: true, noHorizontal: true }), flex: 1 },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    minHeight: TOUCH_AREA_MIN,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  tabs: { flex: 1 },
  banner: { marginLeft: insets.left, marginRight: insets.right, marginTop: SPACE.m },
}));
