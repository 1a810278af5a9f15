/*
 * Explains the funding of one market in a modal: a text with the period in hours, a table telling
 * who pays at a positive and at a negative rate, and the limits of the rate if known. All its
 * numbers come in with the payload, so it loads nothing itself. It resolves without a value,
 * whether it is closed or left for the funding history.
 */
import { View } from 'react-native';
import {
  ButtonSecondary,
  ButtonSimple,
  Modal,
  type ModalProps,
  SPACE,
  Text,
  VTable,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { TradeFundingInfo } from '../../core/funding/fundingInfoQuery';

/** Who pays the funding to whom: with a positive rate, those who are long. */
function TradeFundingInfoDirectionValue({ isPositive }: { isPositive: boolean }) {
  // Both words are built once with their colours and then put on either side of the verb. A
  // positive rate reads long, pays, short; a negative one swaps the ends, while each word keeps
  // its colour.
  const long = <Text color="buttonBuy">{t('trade.fundingInfoModal.long')}</Text>;
  const short = <Text color="buttonSell">{t('trade.fundingInfoModal.short')}</Text>;
  return (
    <View style={{ flexDirection: 'row', gap: 4 }}>
      {isPositive ? long : short}
      <Text color="textHead">{t('trade.fundingInfoModal.pays')}</Text>
      {isPositive ? short : long}
    </View>
  );
}

/**
 * The market is the raw name: it is formatted for the text only, and goes unchanged to the history
 * screen as its parameter.
 */
type Payload = { fundingInfo: TradeFundingInfo; market: string };

/** Explains what funding is, who pays it and how much it can be. */
export function TradeFundingInfoModal({
  onResolve,
  payload: { fundingInfo, market },
}: ModalProps<Payload>) {
  const navigation = useNavigation();
  // The limits are optional, and their row appears only when both are there, since it shows them
  // as one range. They are ratios: 0.003 stands for 0.3 percent.
  const { fundingPeriod: hours, maxFundingRate, minFundingRate } = fundingInfo;
  return (
    <Modal onClose={() => onResolve()} testID="TradeFundingInfoModal">
      <Modal.Content>
        <Modal.Title>{t('trade.fundingInfoModal.title')}</Modal.Title>
        <Modal.Text>
          {t('trade.fundingInfoModal.text', { hours, market: formatMarket(market) })}
        </Modal.Text>
        <VTable color="bgLayer2" style={{ marginTop: 16 }}>
          <VTable.Row>
            <VTable.Label>{t('trade.fundingInfoModal.positive')}</VTable.Label>
            <TradeFundingInfoDirectionValue isPositive />
          </VTable.Row>
          <VTable.Row>
            <VTable.Label>{t('trade.fundingInfoModal.negative')}</VTable.Label>
            <TradeFundingInfoDirectionValue isPositive={false} />
          </VTable.Row>
          {minFundingRate && maxFundingRate && (
            <VTable.TextRow
              label={t('trade.fundingInfoModal.limits')}
              value={t('trade.fundingInfoModal.range', {
                max: formatRatioAsPercent(maxFundingRate),
                min: formatRatioAsPercent(minFundingRate),
              })}
            />
          )}
        </VTable>
      </Modal.Content>
      <Modal.ButtonContainer style={{ gap: SPACE.s }}>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => {
            // Settles the modal just as closing it does, before moving on. Navigating alone would
            // leave the modal unresolved while the history opens.
            onResolve();
            navigation.navigate('HistoryMarketFunding', { market });
          }}
          testID="TradeFundingInfoModal/history"
          text={t('trade.fundingInfoModal.history')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
