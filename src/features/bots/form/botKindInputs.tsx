// The inputs that a bot's creation and its edit have in common.
import { useWatch } from 'react-hook-form';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Text } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { botSpotGridEstimateQuery } from '../core/api/botSpotGrid';
import { SPOT_GRID_MAX_ORDERS_QUANTITY, SPOT_GRID_MIN_ORDERS_QUANTITY } from '../core/botConstants';
import { profitRangeFormat } from './botConfirmRows';
import { type BotForm, decimalOf, isPositive, rangeIsValid } from './botForm';
import { BotFormInput, BotFormRow } from './botFormInputs';
import { useThrottledValue } from './botFormWatch';

export type BotInputsProps = { form: BotForm; market: MarketMeta };

/**
 * The interval that useThrottledValue gets, so that the estimate isn't asked for anew at every
 * keystroke.
 */
const ESTIMATE_INTERVAL = 300;
/**
 * Decimal places that the percentages and factors of a DCA bot may have.
 */
const FACTOR_PRECISION = 4;

/** Follows the range as it is typed, and so has the estimate in the cache for the confirmation. */
function ProfitPerGrid({ form, market }: BotInputsProps) {
  // Watching here and not in the parent keeps the re-render on each keystroke down to this one
  // label.
  const typed = useWatch({
    control: form.control,
    name: ['minPrice', 'maxPrice', 'ordersQuantity'],
  });
  // Joined into one string, the three values compare by content and are held back together, so the
  // estimate never mixes an old price with a new one. The split gives them back in the order of
  // the names watched above: '100|200|10' becomes minPrice '100', maxPrice '200' and
  // ordersQuantity '10'. The two orders have to change together.
  const [minPrice = '', maxPrice = '', ordersQuantity = ''] = useThrottledValue(
    typed.join('|'),
    ESTIMATE_INTERVAL,
  ).split('|');
  const range = { maxPrice, minPrice, ordersQuantity };
  const count = decimalOf(ordersQuantity);
  // Half-typed values must not go out as requests: the lower price has to be positive, the range
  // valid, and the count within its limits, both ends included.
  const enabled =
    isPositive(minPrice) &&
    rangeIsValid(range) &&
    count.gte(SPOT_GRID_MIN_ORDERS_QUANTITY) &&
    count.lte(SPOT_GRID_MAX_ORDERS_QUANTITY);
  // The request is built from the same held-back values that were checked above, so the check and
  // the request can't disagree.
  const { data } = useQuery(botSpotGridEstimateQuery({ ...range, market: market.market }), {
    enabled,
  });
  // The large flexShrink makes this text give up nearly all of the width that is short, ahead of
  // its siblings, and the font then shrinks to keep it on one line.
  return (
    <Text
      adjustsFontSizeToFit
      numberOfLines={1}
      style={{ flexShrink: 100 }}
      testID="BotProfitPerGrid"
      variant="body-s"
    >
      {t('bots.details.modal.confirm.profitPerGrid')}{' '}
      <Text color="textHead" variant="body-s">
        {data ? profitRangeFormat(data) : FORMAT_MISSING}
      </Text>
    </Text>
  );
}

/**
 * The keys are names of form fields, since BotPriceInput passes them on as such. Labels are kept
 * as translation keys and translated on render, so loading the module fixes no language.
 */
const PRICES = {
  maxPrice: { label: 'bots.create.field.maxPrice' },
  minPrice: { info: 'detailsPriceRange', label: 'bots.create.field.minPrice' },
  startPrice: { info: 'detailsStartPrice', label: 'bots.create.spotGrid.settings.startPrice' },
  stopLoss: { info: 'detailsGridStopLoss', label: 'bots.create.field.stopLoss' },
  takeProfit: { info: 'detailsGridTakeProfit', label: 'bots.create.field.takeProfit' },
};

export function BotPriceInput({
  form,
  market,
  name,
}: BotInputsProps & { name: keyof typeof PRICES }) {
  // The spread has to come first: its label is a translation key, which the label below replaces
  // with the text. The two ends of the range are required, so stopLoss is optional here and
  // minPrice is not.
  return (
    <BotFormInput
      {...PRICES[name]}
      form={form}
      isOptional={name !== 'minPrice' && name !== 'maxPrice'}
      label={t(PRICES[name].label)}
      name={name}
      precision={market.moneyPrecision}
      unit={market.moneyTicker}
    />
  );
}

export function BotGridRangeInputs(props: BotInputsProps) {
  return (
    <>
      <BotFormRow>
        <BotPriceInput {...props} name="minPrice" />
        <BotPriceInput {...props} name="maxPrice" />
      </BotFormRow>
      <BotFormRow>
        <BotFormInput
          form={props.form}
          info="detailsOrdersQuantity"
          label={t('bots.details.modal.confirm.gridQuantity')}
          labelEnd={<ProfitPerGrid {...props} />}
          name="ordersQuantity"
          placeholder={`${SPOT_GRID_MIN_ORDERS_QUANTITY}–${SPOT_GRID_MAX_ORDERS_QUANTITY}`}
          precision={0}
        />
      </BotFormRow>
    </>
  );
}

/**
 * These guards are prices in the market's money. A DCA bot uses the fields of the same names as
 * percentages, through DCA_INPUTS.
 */
export function BotGridGuardInputs(props: BotInputsProps) {
  return (
    <BotFormRow>
      <BotPriceInput {...props} name="stopLoss" />
      <BotPriceInput {...props} name="takeProfit" />
    </BotFormRow>
  );
}

const PERCENT = { precision: FACTOR_PRECISION, unit: '%' };
const FACTOR = { isOptional: true, placeholder: '1', precision: FACTOR_PRECISION, unit: 'x' };

/**
 * The two orders have no unit here because theirs depends on the market; BotDcaInputs supplies it.
 * A precision of 0 marks the counts.
 */
const DCA_INPUTS = {
  amountMultiplier: { ...FACTOR, info: 'detailsAmountMultiplier' },
  initialOrder: { info: 'detailsInitialOrder' },
  maxSafetyOrders: { info: 'detailsSafetyOrders', precision: 0 },
  orderMultiplier: { ...FACTOR, info: 'detailsOrderMultiplier' },
  priceSteps: { ...PERCENT, info: 'detailsPriceSteps' },
  safetyOrder: { info: 'formSafetyOrder' },
  stopExecution: { info: 'detailsNumberCycles', isOptional: true, precision: 0 },
  stopLoss: { ...PERCENT, info: 'detailsDcaStopLoss', isOptional: true },
  takeProfit: { ...PERCENT, info: 'detailsDcaTakeProfit' },
};

/** One row of a DCA bot's inputs. */
export function BotDcaInputs(props: BotInputsProps & { names: (keyof typeof DCA_INPUTS)[] }) {
  const { form, market, names } = props;
  // The spread comes after unit, so a unit from DCA_INPUTS wins: priceSteps ends up with '%',
  // while initialOrder has none there and keeps the market's moneyTicker. Names serve as React
  // keys, so a row must not repeat one.
  return (
    <BotFormRow>
      {names.map((name) => (
        <BotFormInput
          form={form}
          key={name}
          label={t(`bots.create.field.${name}`)}
          name={name}
          unit={name === 'initialOrder' || name === 'safetyOrder' ? market.moneyTicker : undefined}
          {...DCA_INPUTS[name]}
        />
      ))}
    </BotFormRow>
  );
}
