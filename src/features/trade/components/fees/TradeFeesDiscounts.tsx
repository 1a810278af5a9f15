/*
 * Shows the borrowing discounts of one holding level in a table and lets the user look at other
 * levels. The level comes from the user's pick or their own benefits, checked against the levels
 * that the benefits query lists. It is then passed to the table, which runs its own query for it.
 * Picking happens in a modal whose result goes back into the state here.
 */
import { useState } from 'react';
import { fundingDiscountQuery, kxtBenefitsQuery } from '#/features/boost/core/api/kxtToken';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  FieldDropList,
  Loader,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  modalPresent,
  ResultSimple,
  Row,
  RowSimple,
  Text,
} from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import { tradeFeesLevelResolve } from '../../core/tradeFees';

/** What each level of holding KXT takes off the fee for borrowing, beginning with the user's. */
export function TradeFeesDiscounts() {
  // Undefined until a level is picked, so the user's own level can still take effect when it loads
  // after the first render.
  const [chosen, setChosen] = useState<number>();
  const own = useUser().data?.benefits?.holdingLevel;
  const { data: benefits } = useQuery(kxtBenefitsQuery());
  // Level 0 is dropped from the choice. While the benefits are missing the list is empty, and the
  // field above the table stays disabled.
  const levels = (benefits?.holding ?? []).map(({ level }) => level).filter((level) => level > 0);
  const level = tradeFeesLevelResolve([chosen, own], levels);
  return (
    <>
      <Text variant="body-s">{t('trade.tradingFees.fundingDiscount.description')}</Text>
      <FieldDropList
        disabled={levels.length === 0}
        onPress={() =>
          modalPresent(TradeFeesLevelModal, { levels, selected: level }).then(setChosen)
        }
        testID="TradeFeesLevel"
        value={t('trade.tradingFees.fundingDiscount.level', { value: level })}
        willNeverError
      />
      <TradeFeesDiscountTable level={level} />
    </>
  );
}

/**
 * The level is part of the query, so another level means another request with its own pending and
 * failed states, while the field above stays in place.
 */
function TradeFeesDiscountTable({ level }: { level: number }) {
  const { data, isPending, refetch } = useQuery(fundingDiscountQuery(level));
  if (isPending) return <Loader size={32} style={{ alignSelf: 'center', marginVertical: 32 }} />;
  if (!data) {
    return <LoadFailed onRetry={refetch} title={t('trade.tradingFees.fundingDiscount.error')} />;
  }
  // An answer without entries is a success and gets its own message, unlike missing data, which
  // offers a retry. The keys are tickers and the values ratios: 0.05 is shown as 5 percent.
  const entries = Object.entries(data);
  if (entries.length === 0) {
    return <ResultSimple title={t('trade.tradingFees.fundingDiscount.empty')} />;
  }
  return (
    <Row.Container backgroundColor="bg">
      {entries.map(([ticker, ratio]) => (
        <RowSimple key={ticker} text={formatRatioAsPercent(ratio, { prec: 8 })} title={ticker} />
      ))}
    </Row.Container>
  );
}

/**
 * Resolves with the chosen level, which the caller stores. Closing goes through onReject and hands
 * over no level.
 */
function TradeFeesLevelModal({
  onReject,
  onResolve,
  payload: { levels, selected },
}: ModalProps<{ levels: number[]; selected: number }, number>) {
  return (
    <ModalScreen onClose={onReject} testID="TradeFeesLevelModal">
      <ModalScreen.Content>
        <ModalScreen.Title>
          {t('trade.tradingFees.fundingDiscount.levelModal.title')}
        </ModalScreen.Title>
        {levels.map((value) => (
          <ModalSelectOption
            isSelected={value === selected}
            key={value}
            label={t('trade.tradingFees.fundingDiscount.level', { value })}
            onSelect={() => onResolve(value)}
            testID={`TradeFeesLevel_${value}`}
          />
        ))}
      </ModalScreen.Content>
      <ModalScreen.ButtonContainer>
        <ModalScreen.ButtonClose />
      </ModalScreen.ButtonContainer>
    </ModalScreen>
  );
}
