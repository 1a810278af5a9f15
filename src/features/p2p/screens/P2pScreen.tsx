/*
 * Opens the P2P section behind its gate, in one of two forms that the `type` param selects: a web
 * page for buying crypto, or the native entry with the types of operation and the history. The
 * native entry waits for the settings, which decide what types can be pressed and whether the
 * user's currency is dealt in at all. A press leads to the amount step. The off-hours alert
 * depends on none of this and follows its own clock.
 */
import { useEffect, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { WebViewHandle } from '#/platform/WebView';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import {
  AlertPlain,
  AlertWarning,
  Screen,
  ScreenStateLoading,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { ReloadButton } from '#/shared/navigation/components/ReloadButton';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { DURATION_MINUTE } from '#/shared/time/duration';
import { P2pGate, P2pSettingsError } from '../components/P2pGate';
import { P2pHistory } from '../components/P2pHistory';
import {
  P2pDepositTypeIcon,
  P2pTypeOption,
  P2pWithdrawTypeIcon,
} from '../components/P2pTypeOption';
import { p2pSettingsQuery } from '../core/api/p2pSettingsQuery';
import { P2pEntryType, P2pType } from '../core/p2pEnums';
import { P2P_OFF_HOURS_END_UTC, P2P_OFF_HOURS_START_UTC, p2pIsOffHours } from '../core/p2pOffHours';
import { p2pSettingCryptoTicker, p2pSettingFind, p2pSettingsSelectable } from '../core/p2pSettings';
import { p2pCapturePaymentTypeClick } from '../utils/p2pCapture';

/**
 * Pads the hour to two digits: 7 gives `07:00` and 22 gives `22:00`.
 */
const hourFormat = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

function P2pOffHoursAlert({ style }: { style?: StyleProp<ViewStyle> }) {
  // Counts as zero until it is loaded, so until then the device clock decides alone. It is added
  // to a time in milliseconds and must be in the same unit.
  const deviation = useQuery(timeDeviationQuery()).data ?? 0;
  const [now, setNow] = useState(Date.now);
  // Reads the clock once a minute, so the alert can come and go while the screen stays open, about
  // a minute late at most. The cleanup stops the timer on unmount.
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), DURATION_MINUTE);
    return () => clearInterval(timer);
  }, []);

  // Returns only after the hooks, so the timer also runs while the alert is hidden and can bring
  // it up later.
  if (!p2pIsOffHours(new Date(now + deviation))) return null;
  const hours = {
    from: hourFormat(P2P_OFF_HOURS_START_UTC),
    to: hourFormat(P2P_OFF_HOURS_END_UTC),
  };
  return (
    <AlertWarning style={style} testID="P2pOffHoursAlert">
      <AlertWarning.Text>{t('p2pExpress.offHours.text', hours)}</AlertWarning.Text>
    </AlertWarning>
  );
}

function P2pCryptoBuyWebView({ params, testID }: { params: HttpSearchParams; testID: string }) {
  // The reload button sits in the navigator's header, outside this tree, and reaches the web view
  // through this ref. A press before the view is mounted does nothing.
  const view = useRef<WebViewHandle>(null);
  useNavigationOptions(useNavigation(), {
    headerRight: systemHeaderPart(<ReloadButton handlePress={() => view.current?.reload()} />),
    headerTitle: t('screen.p2p.title'),
  });
  return (
    <Screen testID={testID}>
      <Screen.RemoveInsets noBottom noHorizontal noTop style={{ flex: 1 }}>
        <BaseWebView params={params} path="/p2p-express/crypto-buy" ref={view} />
      </Screen.RemoveInsets>
    </Screen>
  );
}

/** `ticker` is the currency that the user came from: a fiat one is preselected. */
function P2pEntry({ ticker }: { ticker?: string }) {
  const navigation = useNavigation();
  const { data: settings, isError } = useQuery(p2pSettingsQuery());

  // Tested before the missing data, because a failed first load has no settings either and would
  // otherwise look like endless loading.
  if (isError) return <P2pSettingsError testID="P2pSettingsError" />;
  if (!settings) return <ScreenStateLoading />;
  // Settings for USDT with EUR, USDT with TRY and BTC with EUR give `USDT, BTC`.
  const dealt = [...new Set(settings.map(p2pSettingCryptoTicker))].join(', ');
  // The notice needs a ticker and at least one dealt currency to name. A ticker on either side of
  // some setting, crypto or fiat, keeps it away.
  const isNotDealt =
    !!ticker && !!dealt && !settings.some(({ from, to }) => from === ticker || to === ticker);

  // The ticker is passed as `fiat` only if a setting of this type matches it. Otherwise the spread
  // of undefined adds no key, and the amount screen preselects a currency.
  const open = (type: P2pType) => {
    p2pCapturePaymentTypeClick(type);
    navigation.navigate('P2pAmount', {
      type,
      ...(p2pSettingFind(settings, type, ticker) && { fiat: ticker }),
    });
  };
  // A type without selectable settings stays in the list but is disabled.
  return (
    <Screen testID="P2P">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Text.Heading>{t('screen.p2p.title')}</Text.Heading>
        <P2pOffHoursAlert />
        {isNotDealt && (
          <AlertPlain>
            <AlertPlain.Text>{t('p2pExpress.notDealt', { dealt, ticker })}</AlertPlain.Text>
          </AlertPlain>
        )}
        {Object.values(P2pType).map((type) => (
          <P2pTypeOption
            description={t(`p2pExpress.type.${type}.text`)}
            icon={type === P2pType.Deposit ? <P2pDepositTypeIcon /> : <P2pWithdrawTypeIcon />}
            isDisabled={p2pSettingsSelectable(settings, type).length === 0}
            key={type}
            onPress={() => open(type)}
            testID={`P2pType/${type}`}
            title={t(`p2pExpress.type.${type}.title`)}
          />
        ))}
        <P2pHistory settings={settings} />
      </Screen.Content>
    </Screen>
  );
}

/**
 * The route can come without params, hence the empty object. `amount`, `give` and `receive` serve
 * only the web page, and `ticker` only the native entry.
 */
export function P2pScreen() {
  const { amount, give, receive, ticker, type } = useRoute<'P2P'>().params ?? {};
  return (
    <P2pGate>
      {type === P2pEntryType.CryptoBuy ? (
        <P2pCryptoBuyWebView params={{ amount, give, receive }} testID="P2pCryptoBuy" />
      ) : (
        <P2pEntry ticker={ticker} />
      )}
    </P2pGate>
  );
}
