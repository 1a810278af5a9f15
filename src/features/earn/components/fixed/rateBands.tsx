// How a deposit is split over rate bands.

import { Fragment, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  ButtonSecondary,
  ButtonSimple,
  type Color,
  colorResolve,
  Divider,
  Modal,
  type ModalProps,
  modalPresent,
  RADIUS,
  Row,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { EarnRateBand } from '../../core/api/earnFixedPlans';

/**
 * The shape is shared by the list, the modal's payload and the rate row, which lets the modal
 * spread its payload straight into the list.
 */
type Bands = { bands: EarnRateBand[]; ticker: string };

/**
 * The order of the checks matters. Without a lower bound the band can be named just by its number;
 * without an upper bound it is open-ended and reads as "above"; from there on both bounds are
 * known.
 */
function rangeText({ from, number, upTo }: EarnRateBand, ticker: string): string {
  if (from == null) return t('earn.v2.bands.range.number', { number });
  if (upTo == null) return t('earn.v2.bands.range.above', { from: formatMoney(from, ticker) });
  // Compared as a decimal, so 0 and 0.00 both mark the band that starts from nothing. A band from
  // 0 to 100 takes the "first" wording, and one from 100 to 500 takes "between". The ticker is
  // attached to the upper bound alone, since both bounds are in the same currency.
  const isFirst = new Decimal(from).isZero();
  return t(isFirst ? 'earn.v2.bands.range.first' : 'earn.v2.bands.range.between', {
    from: formatNumber(from),
    upTo: formatMoney(upTo, ticker),
  });
}

function EarnBandScaleRow({ band, ticker }: { band: EarnRateBand; ticker: string }) {
  const { maybeHide } = useBalanceHidden();
  const { allocatedAmount, percent } = band;
  // True just when an amount is given and equals zero. The string "0.00" is truthy, so it reaches
  // the decimal test and greys the rate. A missing amount isn't empty in this sense: the rate
  // stays green and the subtitle is left out.
  const isEmpty = Boolean(allocatedAmount) && new Decimal(allocatedAmount ?? 0).isZero();
  return (
    <Row>
      <Row.TextBlock
        subTitle={
          allocatedAmount
            ? t('earn.v2.bands.allocated', {
                amount: maybeHide(formatMoney(allocatedAmount, ticker)),
              })
            : undefined
        }
        title={rangeText(band, ticker)}
      />
      <Row.Item position="end">
        <Row.Text color={isEmpty ? 'textHint' : 'accentGreen'} font="InterMedium">
          {formatPercent(percent)}
        </Row.Text>
      </Row.Item>
    </Row>
  );
}

/**
 * Dividers go between rows, not around them: three bands get two dividers, and a single band gets
 * none.
 */
export function EarnBandScaleList({
  bands,
  style,
  ticker,
}: Bands & { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={style}>
      {bands.map((band, index) => (
        <Fragment key={band.number}>
          {index > 0 && <Divider />}
          <EarnBandScaleRow band={band} ticker={ticker} />
        </Fragment>
      ))}
    </View>
  );
}

/**
 * The footer button resolves the modal with no value, while closing it through onClose rejects.
 * The sheet just informs, so neither outcome carries an answer.
 */
function EarnBandBreakdownModal({ onReject, onResolve, payload }: ModalProps<Bands>) {
  const styles = useStyles(sheet);
  return (
    <Modal onClose={onReject} testID="EarnBandBreakdownModal">
      <Modal.Content>
        <Modal.Title>{t('earn.v2.bands.modal.title')}</Modal.Title>
        <Modal.Text>{t('earn.v2.bands.modal.description')}</Modal.Text>
        <EarnBandScaleList {...payload} style={styles.bands} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => onResolve()}
          testID="Earn/bands/breakdown/close"
          text={t('earn.v2.bands.modal.close')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** A rate that is a blend of bands leads to their breakdown. */
export function EarnBandedAprRow({ bands, text, ticker }: Bands & { text: string }) {
  // The text arrives already formatted and is shown as given. An empty bands array removes the
  // info button, so the modal is never opened from here with nothing to list.
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{t('earn.v2.activePlan.apr')}</Row.Title>
        {bands.length > 0 && (
          <ButtonInfo
            Button={ButtonPlainSecondary}
            hitSlop={SPACE.m}
            onPress={() => void modalPresent(EarnBandBreakdownModal, { bands, ticker })}
            size="xs"
            testID="Earn/bands/apr/info"
          />
        )}
      </Row.Item>
      <Row.Item position="end">
        <Row.Text>{text}</Row.Text>
      </Row.Item>
    </Row>
  );
}

type WidgetProps = { backgroundColor?: Color; children?: ReactNode; style?: StyleProp<ViewStyle> };

export function EarnBandedPlanWidget({ backgroundColor, children, style }: WidgetProps) {
  const styles = useStyles(sheet);
  // A colour name has to be resolved against the current theme before it can serve as a style
  // value. In the style array below, this comes after the widget's own style and before the
  // caller's, so a backgroundColor inside style wins over the prop.
  const background = { backgroundColor: colorResolve(backgroundColor ?? 'bgLayer1', useTheme()) };
  return (
    <View style={[styles.widget, background, style]}>
      <Text variant="h5">{t('earn.v2.bands.widget.title')}</Text>
      {children}
    </View>
  );
}

/**
 * Built from the theme because of the border colour, so components read it through useStyles and
 * not directly.
 */
const sheet = Styles.create(({ theme }) => ({
  bands: { marginTop: SPACE.l },
  widget: {
    borderColor: theme.color.border,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    gap: SPACE.xs,
    padding: SPACE.l,
    paddingBottom: SPACE.s,
  },
}));
