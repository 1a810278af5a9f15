/*
 * Shows a small calculator: two number fields, for referrals and trading volume, feed an estimate
 * that is worked out anew on each render. The fields are the only state, so there is no stored
 * result to keep in step. An info button opens a modal explaining the fee and share that the
 * estimate assumes.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { STANDS_ALONE } from '#/platform/formMarks';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonInfo,
  Card,
  COLOR_TRANSPARENT,
  FieldInputSimple,
  type ModalProps,
  modalPresent,
  RADIUS,
  SPACE,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { formatAbout } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import {
  affiliateProfitEstimate,
  ESTIMATE_BONUS_PERCENT,
  ESTIMATE_FEE_RATE,
} from '../../core/affiliateShares';
import { shareFormat, stableFormat } from '../../utils/affiliateFormat';
import { AffiliateGradientText } from '../AffiliateGradientText';
import { AffiliateOutline } from '../AffiliateOutline';
import { AffiliateInfoModal } from '../GridRowItem';
import { Line } from '../Line';

/**
 * Fills the shared info modal with its own payload, which must come after the spread so that it
 * replaces the one in modal. The figures come from the estimate's constants, so the explanation
 * changes along with them.
 */
function AffiliateRewardModal(modal: ModalProps) {
  const description = t('affiliateProgram.reward.description', {
    fee: shareFormat(ESTIMATE_FEE_RATE),
    share: formatPercent(ESTIMATE_BONUS_PERCENT),
  });
  return (
    <AffiliateInfoModal
      {...modal}
      payload={{ title: t('affiliateProgram.reward.title'), description }}
    />
  );
}

/** What the programme could bring in a month. */
export function AffiliatePotentialProfit() {
  const { color } = useTheme();
  // Both values stay as the text that was typed, starting from an example of 100 referrals and a
  // volume of 20000. The fields cap them at 6 and 9 characters, so at most 999999 and 999999999
  // when only digits are entered.
  const [referrals, setReferrals] = useState('100');
  const [tradingVolume, setTradingVolume] = useState('20000');
  // Takes the raw text of both fields, so reading it as numbers, a cleared field included, is left
  // to affiliateProfitEstimate.
  const estimate = affiliateProfitEstimate(referrals, tradingVolume);
  return (
    <Card {...STANDS_ALONE} style={{ borderRadius: RADIUS.m }}>
      <Line isSpread>
        <Text variant="h3">{t('affiliateProgram.profit.title')}</Text>
        <ButtonInfo onPress={() => modalPresent(AffiliateRewardModal)} testID="RewardInfo" />
      </Line>
      <FieldInputSimple
        filter="count"
        label={t('affiliateProgram.profit.referrals')}
        maxLength={6}
        onChangeText={setReferrals}
        reportsRefused
        size="l"
        testID="Referrals"
        value={referrals}
      />
      <FieldInputSimple
        filter="count"
        label={t('affiliateProgram.profit.volume')}
        maxLength={9}
        onChangeText={setTradingVolume}
        reportsRefused
        size="l"
        testID="TradingVolume"
        value={tradingVolume}
      >
        <Text>{CURRENCY_STABLE}</Text>
      </FieldInputSimple>
      <View style={{ backgroundColor: color.bgLayer2, borderRadius: RADIUS.s, padding: SPACE.l }}>
        <Text variant="body-s">{t('affiliateProgram.profit.result')}</Text>
        <AffiliateGradientText
          size="l"
          testID="Estimate"
          text={formatAbout(stableFormat(estimate))}
        />
        <AffiliateOutline
          backgroundColor={COLOR_TRANSPARENT}
          borderColor="link"
          borderRadius={RADIUS.s}
        />
      </View>
    </Card>
  );
}
