import Gauge from 'lucide-react-native/icons/gauge';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import {
  AlertError,
  type AlertMember,
  AlertWarning,
  ButtonSimple,
  type IconDrawing,
  Modal,
  type ModalProps,
  modalPresent,
  ResultWarning,
  SPACE,
  Styles,
  SvgAlertFilled,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { useTranslation } from '#/shared/localization/useTranslation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { noop } from '#/shared/other/core/noop';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';

type Styled = { style?: StyleProp<ViewStyle> };
type OfMarket = { market: MarketMeta };

/** What the exchange warns of on a market, the gravest first. */
export function TradeMarketAlerts({ market }: OfMarket) {
  return (
    <>
      {Boolean(market.delistAt) && <TradeAlertDelist market={market} />}
      {market.isHighRisk && <TradeAlertRisk />}
      {market.isHighVolatility && <TradeAlertVolatility />}
      {market.banner && <TradeAlertBanner banner={market.banner} />}
    </>
  );
}

type StripProps = Styled & {
  Alert: AlertMember;
  button: string;
  Icon?: IconDrawing;
  onPress: (() => void) | undefined;
  testID: string;
  title: string;
};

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
  const { t } = useTranslation();
  if (!market.delistAt) captureUnreachable('TradeAlertDelist shown for market with no delisted at');
  return (
    <Strip
      Alert={AlertError}
      button={t('trade.marketDelistingAlert.details')}
      onPress={() => modalPresent(TradeDelistModal, { market }).catch(noop)}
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
  const { t } = useTranslation();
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
  const { t } = useTranslation();
  return (
    <Strip
      Alert={AlertError}
      button={t('trade.riskWarning.button.details')}
      Icon={SvgAlertFilled}
      onPress={() => modalPresent(TradeHighRiskModal).catch(noop)}
      style={style}
      testID="TradeAlertRisk"
      title={t('trade.highRisk.title')}
    />
  );
}

function TradeAlertVolatility({ style }: Styled) {
  const { t } = useTranslation();
  return (
    <Strip
      Alert={AlertWarning}
      button={t('trade.highVolatility.button.details')}
      Icon={Gauge}
      onPress={() => modalPresent(TradeHighVolatilityModal).catch(noop)}
      style={style}
      testID="TradeAlertVolatility"
      title={t('trade.highVolatility.title')}
    />
  );
}

type WarningProps = Pick<ModalProps, 'onResolve'> & {
  closeTitle?: string;
  icon: ReactNode;
  testID: string;
  text: string;
  title: string;
};

function WarningModal({ closeTitle, icon, onResolve, testID, text, title }: WarningProps) {
  return (
    <Modal accessibilityLabel={title} onClose={() => onResolve()} testID={testID}>
      <Modal.Content>
        <ResultWarning>
          {icon}
          <ResultWarning.Title>{title}</ResultWarning.Title>
          <ResultWarning.Text>{text}</ResultWarning.Text>
        </ResultWarning>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={closeTitle} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

function TradeDelistModal({ onResolve, payload: { market } }: ModalProps<OfMarket>) {
  const { t } = useTranslation();
  if (!market.delistAt) captureUnreachable('TradeDelistModal shown for market with no delisted at');
  return (
    <WarningModal
      closeTitle={t('trade.tradeDelistModal.accept')}
      icon={<MarketIcon market={market} size={64} />}
      onResolve={onResolve}
      testID="TradeDelistModal"
      text={t('trade.tradeDelistModal.description', {
        delistAt: dateFormat(dateFromSeconds(market.delistAt), { unit: TimeUnit.Minute }),
        market: formatMarket(market.market),
      })}
      title={t('trade.tradeDelistModal.title')}
    />
  );
}

function TradeHighRiskModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <WarningModal
      icon={<ResultWarning.Icon color="accentRed" />}
      onResolve={onResolve}
      testID="TradeHighRiskModal"
      text={t('highRiskModal.description')}
      title={t('trade.highRisk.title')}
    />
  );
}

function TradeHighVolatilityModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <WarningModal
      icon={<ResultWarning.Icon />}
      onResolve={onResolve}
      testID="TradeHighVolatilityModal"
      text={t('highVolatilityModal.description')}
      title={t('trade.highVolatility.title')}
    />
  );
}

const styles = Styles.create({
  strip: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingVertical: SPACE.s },
  header: { flex: 1 },
});
