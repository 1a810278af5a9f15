// What a loan against the collateral, its changes and its end are called and coloured.
import Download from 'lucide-react-native/icons/download';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { borrowAgreementDownloadMutation } from '#/features/borrow/core/api/borrowAgreement';
import {
  type HistoryBorrow,
  HistoryBorrowOrigin,
  type HistoryBorrowState,
  HistoryBorrowStatus,
  historyBorrowIsLiquidated,
  historyBorrowStateIsTake,
} from '#/features/borrow/core/historyBorrow';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  type BadgeSize,
  BadgeSuccess,
  BadgeWarning,
  ButtonIcon,
  type Color,
  Loader,
  Row,
  toastErrorShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The badge and the reason row share these props, so a caller can swap one for the other.
 */
type OfBorrow = { data: HistoryBorrow; style?: StyleProp<ViewStyle> };
type OfState = { state: HistoryBorrowState; style?: StyleProp<ViewStyle> };

/**
 * Keyed by the origin of the loan's latest change. Undefined marks the funding updates, which do
 * not explain an ending; the full `Record` makes a new origin declare here whether it does.
 */
const REASONS: Record<HistoryBorrowOrigin, string | undefined> = {
  [HistoryBorrowOrigin.AmountChange]: 'borrow.reason.repaymentFull',
  [HistoryBorrowOrigin.Closed]: 'borrow.reason.marginClose',
  [HistoryBorrowOrigin.Liquidation]: 'borrow.reason.liquidation',
  [HistoryBorrowOrigin.PnlClaim]: 'borrow.reason.closePnl',
  [HistoryBorrowOrigin.FundingUpdateAsset]: undefined,
  [HistoryBorrowOrigin.FundingUpdate]: undefined,
  [HistoryBorrowOrigin.UserClaim]: 'borrow.reason.userClaim',
};

/**
 * Names a single change rather than the end of the loan, so here the funding updates have a text
 * too, the same one for both.
 */
const STATE_TEXTS: Record<HistoryBorrowOrigin, string> = {
  [HistoryBorrowOrigin.AmountChange]: 'history.borrow.status.repay',
  [HistoryBorrowOrigin.Closed]: 'history.borrow.status.close',
  [HistoryBorrowOrigin.Liquidation]: 'history.borrow.status.liquidation',
  [HistoryBorrowOrigin.PnlClaim]: 'history.borrow.status.claim',
  [HistoryBorrowOrigin.FundingUpdateAsset]: 'history.borrow.status.fundingRateUpdate',
  [HistoryBorrowOrigin.FundingUpdate]: 'history.borrow.status.fundingRateUpdate',
  [HistoryBorrowOrigin.UserClaim]: 'history.borrow.status.userClaim',
};

/** Why the loan ended; empty while it runs, and when nothing tells. */
export function historyBorrowReason({ states, status }: HistoryBorrow): string {
  // Changes come newest first, so the first element is the latest one. A finished loan whose
  // `states[0].origin` is `Liquidation` gives the text of `borrow.reason.liquidation`; a funding
  // update there, or no changes at all, gives an empty string.
  const [last] = states;
  const key = status === HistoryBorrowStatus.Finished && last ? REASONS[last.origin] : undefined;
  return key ? t(key) : '';
}

/**
 * Liquidation is asked about only for a finished loan. A status that is neither active nor
 * finished gets the neutral colour, so an unfamiliar value is not painted as a success.
 */
export function historyBorrowStatusColor(borrow: HistoryBorrow): Color {
  if (borrow.status === HistoryBorrowStatus.Active) return 'accentBlue';
  if (borrow.status !== HistoryBorrowStatus.Finished) return 'textHint';
  return historyBorrowIsLiquidated(borrow) ? 'accentRed' : 'accentGreen';
}

export function HistoryBorrowStatusBadge({ data, style }: OfBorrow) {
  // The map is partial and keyed by plain strings, so a status outside these two finds nothing and
  // falls back to `BadgeDefault`.
  const badges: Partial<Record<string, BadgeMember>> = {
    [HistoryBorrowStatus.Active]: BadgeInfo,
    [HistoryBorrowStatus.Finished]: historyBorrowIsLiquidated(data) ? BadgeCritical : BadgeSuccess,
  };
  return (
    <BadgeSimple
      Badge={badges[data.status] ?? BadgeDefault}
      style={style}
      testID="HistoryBorrowStatus"
      text={t(`history.borrowStatus.${data.status}.title`)}
    />
  );
}

/** Nothing while the loan runs. */
export function HistoryBorrowStatusRow({ data, style }: OfBorrow) {
  // A loan with no changes has nothing to take a reason from, so the row is dropped for it even
  // after the loan has ended.
  if (data.status === HistoryBorrowStatus.Active || data.states.length === 0) return null;
  return (
    <Row style={style}>
      <Row.Item position="start">
        <Row.Title>{t('history.borrow.reason')}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text color={historyBorrowStatusColor(data)} testID="HistoryBorrowReason">
          {historyBorrowReason(data)}
        </Row.Text>
      </Row.Item>
    </Row>
  );
}

function stateBadge(state: HistoryBorrowState): BadgeMember {
  const { FundingUpdate, FundingUpdateAsset, Liquidation } = HistoryBorrowOrigin;
  // The order decides: a liquidation is critical whatever else holds for the change, then a take
  // is a warning. Of the rest, funding updates stay neutral and everything else, such as a
  // repayment, counts as a success.
  if (state.origin === Liquidation) return BadgeCritical;
  if (historyBorrowStateIsTake(state)) return BadgeWarning;
  const isFunding = state.origin === FundingUpdate || state.origin === FundingUpdateAsset;
  return isFunding ? BadgeDefault : BadgeSuccess;
}

export function HistoryBorrowStateOriginBadge({ state, ...badge }: OfState & { size?: BadgeSize }) {
  // A take is checked first because the table has no text for it: by origin alone, an
  // `AmountChange` would read as a repayment. An origin absent from the table ends up with an
  // empty text.
  const key = historyBorrowStateIsTake(state)
    ? 'history.borrow.status.take'
    : STATE_TEXTS[state.origin];
  // The spread brings the caller's style and size; `Badge` and `text` come after it, so they are
  // set here.
  return <BadgeSimple {...badge} Badge={stateBadge(state)} text={key ? t(key) : ''} />;
}

/** Nothing where there is no agreement. */
export function HistoryBorrowStateAgreementButton({ state, style }: OfState) {
  const { transferId } = state;
  // The hook runs before the early returns below, as React needs the same hooks on each render.
  // The mutation tells by its result whether the file was saved, and a falsy one shows the toast.
  const { isPending, run } = useAction(async (id: string) => {
    const isSaved = await mutationExecute(borrowAgreementDownloadMutation(), id);
    if (!isSaved) toastErrorShow(t('history.transfer.agreement.unavailable'));
  });
  if (!transferId) return null;
  // The loader takes the button's place while the download runs, so it cannot be pressed a second
  // time meanwhile. The box of 24 by 24 matches the loader's size.
  if (isPending) {
    return (
      <View style={[{ height: 24, width: 24 }, style]}>
        <Loader size={24} />
      </View>
    );
  }
  return (
    <ButtonIcon
      accessibilityLabel={t('borrow.agreement.download')}
      Icon={Download}
      onPress={() => void run(transferId)}
      style={style}
      testID="HistoryBorrowStateAgreementDownload"
    />
  );
}
