/*
 * Lets the user pick one leverage for the account and saves it. The pick overrides the value
 * loaded by the query, and from whichever of the two applies come the marked option, the line on
 * risk and the note on the margin limit. Saving sends the mutation and then shows a toast; the
 * action also gets a reload that invalidates the leverage query, and resolves the modal when done.
 */
import { useState } from 'react';
import { OptionGrid } from '#/features/trade/components/chart/OptionGrid';
import {
  deriveLeverage,
  getLeverageMeta,
  LEVERAGE_LIST,
  type Leverage,
  leverageMarginValues,
} from '#/features/trade/core/collateral/leverage';
import { initLeverageState } from '#/features/trade/core/collateral/leverageState';
import { tradeLeverageGetQuery } from '#/features/trade/core/collateral/tradeLeverageGetQuery';
import { tradeLeverageSetMutation } from '#/features/trade/core/collateral/tradeLeverageSetMutation';
import { TradeMode } from '#/features/trade/core/TradeMode';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonSimple,
  Modal,
  type ModalProps,
  Pressable,
  Styles,
  Text,
  toastSuccessShow,
  useAction,
  useStyles,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { useTranslation } from '#/shared/localization/useTranslation';

const COLUMNS = 4;
/** The most that any market offers for margin trading. */
const MARGIN_VALUES = leverageMarginValues(Number.POSITIVE_INFINITY);

/** Changes the leverage of the whole account. */
export function AccountLeverageModal({
  onReject,
  onResolve,
}: ModalProps<{ tradeMode?: TradeMode }>) {
  const { t } = useTranslation();
  // Undefined until the query has an answer. Save compares the pick with this value as well.
  const { data: current } = useQuery(tradeLeverageGetQuery());
  // Stays undefined until an option is pressed, so data that arrives late can still set the marked
  // option, but never replaces a pick.
  const [chosen, setChosen] = useState<Leverage>();
  const leverage = chosen ?? initLeverageState(current).leverage;
  // The leverage that margin trading would get from this choice. The note on the limit shows only
  // when the two differ: if 50 were brought down to 10, it would name 10, and if 10 stayed 10,
  // there would be no note.
  const margin = deriveLeverage(leverage, TradeMode.Margin, MARGIN_VALUES);
  // Undefined when the leverage has no meta, and then no line on risk is shown.
  const risk = getLeverageMeta(leverage)?.risk;

  const save = useAction(
    async () => {
      // The options aren't numbers by type, so the pick is converted for the request. If this
      // throws, the toast below is skipped.
      await mutationExecute(tradeLeverageSetMutation(), { leverage: Number(leverage) });
      toastSuccessShow(t('account.leverage.success', { value: leverage }));
    },
    { reload: () => queryInvalidate(tradeLeverageGetQuery()), onDone: onResolve },
  );
  // Save needs a pick that differs from the value in force. With 20 in force, picking 20 leaves
  // the button disabled, as Number(chosen) equals current, and picking another value enables it.
  // Without that conversion the strict comparison could miss that they are the same.
  return (
    <Modal onClose={onReject} testID="AccountLeverageModal">
      <Modal.Content>
        <Modal.Title>{t('account.leverage.title')}</Modal.Title>
        <Modal.Text>{t('account.leverage.description')}</Modal.Text>
        <OptionGrid columns={COLUMNS} style={{ marginVertical: 16 }}>
          {LEVERAGE_LIST.map((value) => (
            <Option
              isSelected={value === leverage}
              key={value}
              onPress={() => setChosen(value)}
              value={value}
            />
          ))}
        </OptionGrid>
        {risk && (
          <Text color={risk === 'low' ? undefined : 'accentRed'}>
            {t(`account.leverage.risk.${risk}`)}
          </Text>
        )}
        {margin && margin !== leverage && (
          <Text>{t('account.leverage.marginLimit', { leverage: formatLeverage(margin) })}</Text>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          disabled={!chosen || Number(chosen) === current}
          loading={save.isPending}
          onPress={save.run}
          testID="AccountLeverageSave"
          text={t('global.action.save')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

type OptionProps = { isSelected: boolean; onPress: () => void; value: Leverage };

/**
 * Keeps no state of its own: the modal holds the pick and tells each option whether it is the
 * marked one.
 */
function Option({ isSelected, onPress, value }: OptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      onPress={onPress}
      style={[styles.option, isSelected && styles.selected]}
      testID={`Leverage-${value}`}
    >
      <Text color="textHead" font="InterMedium">
        {formatLeverage(value)}
      </Text>
    </Pressable>
  );
}

/**
 * Built from the theme, which is why Option reads it through useStyles. The selected style comes
 * after the option style and replaces its border colour, while the width stays, so marking an
 * option moves nothing.
 */
const sheet = Styles.create(({ theme }) => ({
  option: {
    alignItems: 'center',
    borderColor: theme.color.border,
    borderRadius: 12,
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
  },
  selected: { backgroundColor: theme.color.accentBlueA10, borderColor: theme.color.link },
}));
