// What stands beside the tabs of the convert screen.
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import History from 'lucide-react-native/icons/history';
import Info from 'lucide-react-native/icons/info';
import { View } from 'react-native';
import { useAutoInvestNavigation } from '#/features/products/productNavigation';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import {
  ButtonIcon,
  ButtonPlain,
  type ModalProps,
  modalPresent,
  SPACE,
} from '#/shared/designSystem';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { withHelpCenterLocale } from '#/shared/navigation/utils/withHelpCenterLocale';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type ConvertCapture,
  convertCaptureHistoryClick,
  convertCaptureOfferClick,
} from '../utils/analytics/convertCapture';

const BUY_CRYPTO_ARTICLE = '/articles/9789342631069';

/**
 * The layout that both headers share; they differ only in the two handlers. History belongs to an
 * account, so its button is left out for a signed-out user, and `onHistory` can't be called from
 * here then.
 */
function HeaderActions({ onHistory, onInfo }: { onHistory: () => void; onInfo: () => void }) {
  const isLoggedIn = useIsLoggedIn();
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.m }}>
      <ButtonIcon
        accessibilityLabel={t('convert.header.info')}
        Icon={Info}
        onPress={onInfo}
        size="s"
        testID="Info"
      />
      {isLoggedIn && (
        <ButtonIcon
          accessibilityLabel={t('convert.header.history')}
          Icon={History}
          onPress={onHistory}
          size="s"
          testID="History"
        />
      )}
    </View>
  );
}

/**
 * Builds its own payload, so it can be presented without one. The texts are looked up while
 * rendering, not when the module loads, when the language might not be settled yet.
 */
function ConvertLegalModal(props: ModalProps) {
  const payload = { description: t('convert.legal.text'), title: t('convert.legal.title') };
  return <InfoModal {...props} payload={payload} />;
}

/**
 * Needs nothing from a component, so it stands outside and keeps the same identity across renders.
 * The modal's promise is dropped because closing it has no consequence here.
 */
function convertHeaderHandleLegal(): void {
  void modalPresent(ConvertLegalModal);
}

export function ConvertHeaderActions({ capture }: { capture: ConvertCapture }) {
  const navigation = useNavigation();
  const historyOpen = () => {
    // The click is recorded before navigation, while this screen is still the current one.
    convertCaptureHistoryClick(capture);
    historyNavigate(navigation, { tab: 'spot', subTab: 'convert' });
  };
  return <HeaderActions onHistory={historyOpen} onInfo={convertHeaderHandleLegal} />;
}

export function BuyCryptoHeaderActions() {
  // Reading the language through the hook lets the article's address follow a change of language
  // on the next render.
  const { language } = useTranslation();
  const navigation = useNavigation();
  // The region gives the base of the address and the language is worked into the article's path,
  // so the two vary independently.
  const url = envHelpCenter() + withHelpCenterLocale(BUY_CRYPTO_ARTICLE, language);
  return (
    <HeaderActions
      onHistory={() => historyNavigate(navigation, { tab: 'main', subTab: 'deposit' })}
      onInfo={() => navigation.navigate('WebView', { url })}
    />
  );
}

/**
 * Offers auto-invest below the convert form. All hooks run before the early return, since React
 * needs them in the same order on each render.
 */
export function ConvertAutoInvestButton() {
  const features = useAppFeatures();
  const user = useUser().data;
  const autoInvestOpen = useAutoInvestNavigation();
  // Only an explicit false hides the button. While the user is still loading, or when there is
  // none, the value is undefined and the button stays, provided the feature isn't hidden.
  if (featureIsHidden(features.autoInvest) || user?.exchangeTermsAccepted === false) return null;
  const press = () => {
    convertCaptureOfferClick({ product: 'auto_invest' });
    autoInvestOpen();
  };
  return (
    <ButtonPlain onPress={press} testID="Convert/AutoInvest">
      <ButtonPlain.Icon Icon={CalendarSync} size={24} />
      <ButtonPlain.Text>{t('home.product.autoInvest')}</ButtonPlain.Text>
    </ButtonPlain>
  );
}
