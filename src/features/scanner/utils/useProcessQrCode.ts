/*
 * Turns a scanned text into an action. `processQrCodeData` names its kind, guests are sent to log
 * in unless the kind is meant for them, and the entry in `actions` does the rest by navigating,
 * emitting a deep link or showing a modal. The boolean that comes back tells the scanner whether
 * to stop: an unknown text, an action that gives false and nothing else lead to false.
 */
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import { authAttributionSave } from '#/features/auth/core/attribution/authAttributionSave';
import { authAttributionsFromLink } from '#/features/auth/core/attribution/authAttributionsFromLink';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { modalPresent, toastSuccessShow } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingExternalCompat } from '#/shared/navigation/links/linkingExternalCompat';
import { linkingToUrl } from '#/shared/navigation/links/linkingToUrl';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { FeatureStatus, featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { processQrCodeData, QrCodeType } from './links/processQrCodeData';
import { useMarketingKxCodeNavigation } from './links/useMarketingKxCodeNavigation';

/**
 * Kinds that a guest may use without logging in. A kind left out here sends guests to Login, and
 * what they scanned isn't kept.
 */
const FOR_GUESTS: readonly QrCodeType[] = [
  QrCodeType.Affiliate,
  QrCodeType.Marketing,
  QrCodeType.Referral,
];

/** The code that a scanned link carries: by the rule of links, or else its last segment. */
function attributionOf(text: string, kind: AuthAttributionKind): string | undefined {
  const known = authAttributionsFromLink(text).find((attribution) => attribution.kind === kind);
  if (known) return known.code;
  // The path leaves out the query, so `/join/referral/ABC?utm=1` ends in `ABC`. A path that ends
  // in a slash gives an empty string.
  const segments = linkingToUrl(text).pathname.split('/');
  try {
    return decodeURIComponent(segments.at(-1) ?? '');
  } catch {
    // `decodeURIComponent` throws on a broken escape such as `%E0%A4%A`; the link then counts as
    // one without a code.
    return undefined;
  }
}

/** Does what a scanned text asks for. False when it leads nowhere, and the scanner goes on. */
export function useProcessQrCode(): (text: string) => boolean {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { qrLogin } = useAppFeatures();
  const onMarketingCode = useMarketingKxCodeNavigation({});

  const getAuthQrInfo = (code: string): boolean => {
    // A hidden feature gives no sign of itself. One that is merely off explains itself in a modal,
    // and the scan counts as handled.
    if (qrLogin === FeatureStatus.Hidden) return false;
    if (featureIsEnabled(qrLogin)) {
      navigation.navigate('AcceptAuthorizationByQr', { code });
    } else {
      const title = t('scanner.modal.qrLogin.off.title');
      const description = t('scanner.modal.qrLogin.off.desc');
      void modalPresent(InfoModal, { title, description });
    }
    return true;
  };

  const onAttributionCode = (text: string, kind: AuthAttributionKind) => {
    if (isLoggedIn) {
      toastSuccessShow(t('scanner.referral.alreadySignedUp'));
      navigation.goBack();
      return;
    }
    const code = attributionOf(text, kind);
    // Not awaited, so the guest moves on at once. An empty or missing code is skipped, and the
    // guest still gets to `AuthLanding`.
    if (code) void authAttributionSave({ code, kind });
    navigation.replace('AuthLanding');
  };

  const onAffiliateCode = (text: string) => onAttributionCode(text, AuthAttributionKind.Affiliate);
  const onReferralCode = (text: string) => onAttributionCode(text, AuthAttributionKind.Referral);

  /** What each kind does; false when it does nothing. */
  const actions: Record<QrCodeType, (value: string, text: string) => unknown> = {
    [QrCodeType.Affiliate]: (_, text) => onAffiliateCode(text),
    [QrCodeType.Authorization]: getAuthQrInfo,
    // With `pop`, a `CodeActivate` that is already in the stack is returned to, instead of a
    // second one being put on top.
    [QrCodeType.Codes]: (initialCode) =>
      navigation.navigate('CodeActivate', { initialCode }, { pop: true }),
    // A link that nothing in the app opens gives false here, before any event is emitted.
    [QrCodeType.ExpressWithdraw]: (_, text) =>
      linkingExternalCompat(text) !== undefined && eventBusEmit('deeplink', [text]),
    [QrCodeType.Marketing]: (code, url) => onMarketingCode({ code, url }),
    [QrCodeType.QuickSend]: (nickname) =>
      eventBusEmit('deeplink', ['quicksend/chat', { nickname }]),
    [QrCodeType.Referral]: (_, text) => onReferralCode(text),
  };

  return (text) => {
    const data = processQrCodeData(text);
    if (!data) return false;
    if (!isLoggedIn && !FOR_GUESTS.includes(data.codeType)) {
      navigation.replace('Login');
      return true;
    }
    // Compared with false itself, because several actions return `undefined` though they did their
    // work.
    return actions[data.codeType](data.value, text) !== false;
  };
}
