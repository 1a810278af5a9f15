/*
 * Shows what is special about the bonus currency: two fixed alerts and a list of the user's
 * bonuses that counts down to their expiry. BalanceBonusList follows the query and gives each
 * bonus to a BalanceBonusCell, which works out its own remaining time. The button in the list's
 * heading presents an explanatory modal, and from there an article opens in the browser.
 */
import Hourglass from 'lucide-react-native/icons/hourglass';
import Info from 'lucide-react-native/icons/info';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import {
  AlertAccent,
  AlertSimple,
  ButtonInfo,
  ButtonSimple,
  LoadAbsent,
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { envBlogUrl } from '#/shared/env/utils/envRegion';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { durationToParts } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { type BalanceBonus, balanceBonusListQuery } from '../../core/api/balanceBonuses';

type Styled = { style?: StyleProp<ViewStyle> };

/**
 * Just the path: envBlogUrl makes the full address from it at the moment of the press.
 */
const ARTICLE_PATH = '/usdtb-special-bonus-asset/';

/**
 * Fixed texts without a condition, so the caller decides when they apply. The first alert gets the
 * accent look and the second keeps the default one of AlertSimple.
 */
export function BalanceBonusAlert({ style }: Styled) {
  return (
    <View style={[styles.column, style]}>
      <AlertSimple
        Alert={AlertAccent}
        Icon={Info}
        title={t('balance.details.bonusCurrencyAlert.title')}
      />
      <AlertSimple Icon={Hourglass} title={t('balance.details.bonusExpirationAlert.title')} />
    </View>
  );
}

/**
 * Closing resolves the modal with `onResolve`. Opening the article doesn't call it, so the modal
 * is still there when the user comes back from the browser.
 */
function BalanceBonusInfoModal({ onResolve }: ModalProps) {
  return (
    <Modal onClose={onResolve} testID="BalanceBonusInfoModal">
      <Modal.Content>
        <Modal.Title>{t('balance.bonusInfoModal.title')}</Modal.Title>
        <Modal.Text>{t('balance.bonusInfoModal.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => browserOpen(envBlogUrl(ARTICLE_PATH))}
          testID="MoreInformation"
          text={t('balance.bonusInfoModal.moreInformation')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

function BalanceBonusCell({ style, value }: Styled & { value: BalanceBonus }) {
  const { maybeHide } = useBalanceHidden();
  // `expiresAt` is in seconds, so it becomes a date first, then the duration until that date, then
  // parts. With 93,780 seconds left the cell shows 1 day, 2 hours and 3 minutes. Passing the raw
  // number on as milliseconds would put the expiry far in the past.
  const left = durationToParts(useDurationUntil(dateFromSeconds(value.expiresAt)));
  // An unusable expiry comes through as NaN, and checking the days is enough to replace the whole
  // text with the missing mark. The amount is masked when balances are hidden, the time isn't.
  return (
    <Row style={style} testID={`BalanceBonus-${value.id}`}>
      <Row.Title color="textHead">{maybeHide(formatMoney(value.total, CURRENCY_BONUS))}</Row.Title>
      <Text color="accentOrange">
        {Number.isNaN(left.days)
          ? FORMAT_MISSING
          : t('balance.details.bonusExpiration.time', {
              days: formatNumber(left.days),
              hours: formatNumber(left.hours),
              minutes: formatNumber(left.minutes),
            })}
      </Text>
    </Row>
  );
}

/** The user's bonuses with the time that each has left. */
export function BalanceBonusList({ style }: Styled) {
  // `bonuses` is undefined both while loading and after a first failure. LoadAbsent gets the error
  // to tell the two apart, and `refetch` for another try.
  const { data: bonuses, error, refetch } = useQueryRealtime(balanceBonusListQuery());
  // The data is tested before the error, so bonuses at hand stay visible if a later refresh fails.
  // An empty array is truthy: it goes into the container and shows the "empty" row, not
  // LoadAbsent.
  return (
    <View style={[styles.column, style]}>
      <View style={styles.heading}>
        <Text variant="h5">{t('balance.details.bonusExpirationList.title')}</Text>
        <ButtonInfo
          onPress={() => modalPresent(BalanceBonusInfoModal, undefined)}
          size="xs"
          testID="BonusExpirationInfo"
        />
      </View>
      {bonuses ? (
        <Row.Container backgroundColor="bg" borderColor="border">
          {bonuses.map((bonus) => (
            <BalanceBonusCell key={bonus.id} value={bonus} />
          ))}
          {bonuses.length === 0 && (
            <Row>
              <Row.Text>{t('balance.details.bonusExpirationList.empty')}</Row.Text>
            </Row>
          )}
        </Row.Container>
      ) : (
        <LoadAbsent
          height={56}
          query={{ error, refetch }}
          title={t('balance.details.bonusExpirationList.failed')}
        />
      )}
    </View>
  );
}

/**
 * `column` spaces both the alerts and the list, so a change to it reaches both.
 */
const styles = Styles.create({
  column: { gap: SPACE.s },
  heading: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, marginTop: SPACE.s },
});
