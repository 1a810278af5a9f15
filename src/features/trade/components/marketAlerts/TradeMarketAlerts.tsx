/*
 * Turns the warning fields of a market into a column of alert strips, from delisting through high
 * risk and high volatility to a custom banner. The conditions are independent, so several strips
 * can show at once. The strips share one layout component and differ in severity, icon, texts and
 * what their button opens. Three of them present a modal, while the banner opens an external link
 * if it has one.
 */
import Gauge from 'lucide-react-native/icons/gauge';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import {
  AlertError,
  type AlertMember,
  AlertWarning,
  ButtonSimple,
  type IconDrawing,
  modalLazy,
  modalPresent,
  SPACE,
  Styles,
  SvgAlertFilled,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';

/**
 * The modals are imported dynamically inside the callbacks, so loading the strips doesn't load the
 * module that holds the modals. The three callbacks name the same module and pick a different
 * export from it.
 */
const TradeDelistModal = modalLazy(() =>
  import('./marketAlertModals').then((m) => m.TradeDelistModal),
);
const TradeHighRiskModal = modalLazy(() =>
  import('./marketAlertModals').then((m) => m.TradeHighRiskModal),
);
const TradeHighVolatilityModal = modalLazy(() =>
  import('./marketAlertModals').then((m) => m.TradeHighVolatilityModal),
);

type Styled = { style?: StyleProp<ViewStyle> };
type OfMarket = { market: MarketMeta };

/** What the exchange warns of on a market, the gravest first. */
export function TradeMarketAlerts({ market }: OfMarket) {
  // `Boolean` matters for `delistAt`: with a plain `&&`, a value of 0 would itself become the
  // rendered child, and React Native doesn't accept a bare number outside a text element.
  return (
    <>
      {Boolean(market.delistAt) && <TradeAlertDelist market={market} />}
      {market.isHighRisk && <TradeAlertRisk />}
      {market.isHighVolatility && <TradeAlertVolatility />}
      {market.banner && <TradeAlertBanner banner={market.banner} />}
    </>
  );
}

/**
 * `Alert` sets the severity and also supplies the header, icon, title and button parts, so the
 * whole strip follows one look.
 */
type StripProps = Styled & {
  Alert: AlertMember;
  button: string;
  Icon?: IconDrawing;
  onPress: (() => void) | undefined;
  testID: string;
  title: string;
};

/**
 * The button appears only when `onPress` is given; without it `button` goes unused and the strip
 * is plain information. The icon is optional in the same way, and the delisting strip goes without
 * one.
 */
function Strip({ Alert, button, Icon, onPress, style, testID, title }: StripProps) {
  return (
    <Alert style={[styles.strip, style]} testID={testID}>
      <Alert.Header style={styles.header}>
        {Icon && <Alert.Icon Icon={Icon} />}
        <Alert.Title>{title}</Alert.Title>
      </Alert.Header>
      {onPress && (
        <ButtonSimple
          Button={Alert.Button}
          onPress={onPress}
          size="xs"
          testID="Details"
          text={button}
        />
      )}
    </Alert>
  );
}

function TradeAlertDelist({ market, style }: OfMarket & Styled) {
  // The parent renders this strip only for a truthy `delistAt`, so this reports a caller that
  // breaks the precondition. The modal opened below relies on the same field for its text.
  if (!market.delistAt) captureUnreachable('TradeAlertDelist shown for market with no delisted at');
  return (
    <Strip
      Alert={AlertError}
      button={t('trade.marketDelistingAlert.details')}
      onPress={() => modalPresent(TradeDelistModal, { market })}
      style={style}
      testID="TradeAlertDelist"
      title={t('trade.v2.marketDelistingAlert.title')}
    />
  );
}

function TradeAlertBanner({
  banner: { link, translationKey },
  style,
}: Styled & { banner: NonNullable<MarketMeta['banner']> }) {
  // A banner without a link, or with an empty one, passes no handler, which leaves the strip
  // without its details button.
  return (
    <Strip
      Alert={AlertWarning}
      button={t('trade.bannerAlert.details')}
      Icon={SvgAlertFilled}
      onPress={link ? () => linkingOpenExternalUrl(link) : undefined}
      style={style}
      testID="TradeAlertBanner"
      title={t(translationKey)}
    />
  );
}

function TradeAlertRisk({ style }: Styled) {
  return (
    <Strip
      Alert={AlertError}
      button={t('trade.riskWarning.button.details')}
      Icon={SvgAlertFilled}
      onPress={() => modalPresent(TradeHighRiskModal)}
      style={style}
      testID="TradeAlertRisk"
      title={t('trade.highRisk.title')}
    />
  );
}

function TradeAlertVolatility({ style }: Styled) {
  return (
    <Strip
      Alert={AlertWarning}
      button={t('trade.highVolatility.button.details')}
      Icon={Gauge}
      onPress={() => modalPresent(TradeHighVolatilityModal)}
      style={style}
      testID="TradeAlertVolatility"
      title={t('trade.highVolatility.title')}
    />
  );
}

const styles = Styles.create({
  strip: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingVertical: SPACE.s },
  header: { flex: 1 },
});
