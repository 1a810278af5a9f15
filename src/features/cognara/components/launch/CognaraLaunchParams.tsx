/*
 * Lets the user set the budget, leverage and reinvesting for a launch. Nothing is stored here: the
 * values and limits come in as props, and each control reports its own change through `onEdit`,
 * which the owner merges and passes back down. The leverage stops act together as a single slider
 * that works by touch and by arrow keys.
 */
import { View } from 'react-native';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  arrowKeySteps,
  FieldInputSimple,
  FieldText,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type {
  CognaraLaunchEdit,
  CognaraLaunchLimits,
  CognaraLaunchValues,
} from '../../core/cognaraLaunch';
import { COGNARA_MONEY_DECIMALS } from '../../utils/cognaraFormat';
import { CognaraInfoLabel, CognaraMainBalance, CognaraReinvestSwitch } from '../CognaraPanel';

type LeverageControlProps = {
  /**
   * Expected in ascending order: the first and last are announced as the slider's range, and the
   * arrow keys step through by index.
   */
  allowed: number[];
  stops: number[];
  value: number;
  onChange: (leverage: number) => void;
};

/** Every stop is shown; those above the user's risk level can't be chosen. */
function CognaraLeverageControl({ allowed, onChange, stops, value }: LeverageControlProps) {
  const styles = useStyles(sheet);
  // With 1, 2 and 5 allowed and 2 chosen, a step up reads index 2 and gives 5. Another step finds
  // nothing at index 3, so the value stays at 5, and a step down from 1 stays at 1 in the same
  // way.
  const keys = arrowKeySteps((step) => onChange(allowed[allowed.indexOf(value) + step] ?? value));
  // Assistive technology meets one slider and not a row of buttons, which is why each stop sets
  // `accessible` to false. The keys have to be on this view, as it is the one that takes focus.
  return (
    <View
      {...keys}
      aria-label={t('cognara.preview.leverage.title')}
      aria-valuemax={allowed.at(-1)}
      aria-valuemin={allowed[0]}
      aria-valuenow={value}
      role="slider"
      style={styles.stops}
      tabIndex={0}
    >
      {stops.map((stop) => {
        // With stops 1, 2, 5 and 10 and the first three allowed, 10 is drawn faintly and can't be
        // pressed.
        const isAllowed = allowed.includes(stop);
        return (
          <Pressable
            accessible={false}
            disabled={!isAllowed}
            key={stop}
            onPress={() => onChange(stop)}
            style={[styles.stop, stop === value && styles.chosen, !isAllowed && styles.barred]}
            testID={`CognaraLeverage/${stop}`}
          >
            <Text color={stop === value ? 'textHeadInvert' : 'textHead'} variant="h5">
              {formatLeverage(stop)}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

type CognaraLaunchParamsProps = {
  budgetError: string | undefined;
  /**
   * What the field shows, kept apart from `values.budget`, which is the amount to reckon with.
   */
  budgetText: string;
  isReinvestOffered: boolean;
  limits: CognaraLaunchLimits;
  /**
   * Gets just the fields that changed, so the receiver must merge them into the earlier edit and
   * not replace it.
   */
  onEdit: (changes: Partial<CognaraLaunchEdit>) => void;
  onTopUp: () => void;
  values: CognaraLaunchValues;
};

/** Budget, leverage and reinvesting. */
export function CognaraLaunchParams({
  budgetError,
  budgetText,
  isReinvestOffered,
  limits,
  onEdit,
  onTopUp,
  values,
}: CognaraLaunchParamsProps) {
  const styles = useStyles(sheet);
  const { leverages, leverageStops } = limits;
  // Reports both the typed text and the amount read from it. Text that converts to no number gives
  // an empty budget, while `budgetInput` keeps what was typed, so the field isn't rewritten under
  // the user's fingers.
  const budgetType = (text: string) =>
    onEdit({ budget: convertDecimal(text)?.toFixed() ?? '', budgetInput: text, isEditing: true });
  return (
    <View style={styles.column}>
      <View>
        <FieldInputSimple
          error={budgetError}
          filter="decimal"
          label={t('cognara.preview.budget')}
          maxPrec={COGNARA_MONEY_DECIMALS}
          onChangeText={budgetType}
          placeholder="0"
          size="l"
          testID="CognaraBudget"
          value={budgetText}
        >
          <FieldText>{CURRENCY_STABLE}</FieldText>
        </FieldInputSimple>
        <CognaraMainBalance onTopUp={onTopUp} />
      </View>
      <BalanceGapAlert
        amount={values.budget}
        balance={BALANCE_PAYERS.cognara}
        ticker={CURRENCY_STABLE}
      />
      {leverageStops.length > 0 && (
        <View style={styles.leverage}>
          <CognaraInfoLabel
            info={t('cognara.preview.leverage.info')}
            testID="CognaraLeverageInfo"
            title={t('cognara.preview.leverage.title')}
          />
          <CognaraLeverageControl
            allowed={leverages}
            onChange={(leverage) => onEdit({ leverage })}
            stops={leverageStops}
            value={values.leverage}
          />
        </View>
      )}
      {isReinvestOffered && (
        <CognaraReinvestSwitch
          onValueChange={(isReinvest) => onEdit({ isReinvest })}
          value={values.isReinvest}
        />
      )}
    </View>
  );
}

/**
 * In a stop's style array `chosen` and `barred` follow `stop`, so their background and opacity
 * win. The equal `flex` gives the stops equal widths, however many there are.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  column: { gap: SPACE.l },
  leverage: { gap: SPACE.s },
  stops: { flexDirection: 'row', gap: 6 },
  stop: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.m,
    flex: 1,
    height: TOUCH_AREA_MIN,
    justifyContent: 'center',
  },
  chosen: { backgroundColor: color.accentBlackInvert },
  barred: { opacity: 0.35 },
}));
